/*
 * Turns the settings of a DynamicMaterial into one line of nine fields and back. SetColorCode
 * splits the line and Read fills the settings from left to right; if that fails, the stored code
 * is written anew from what the settings have become. An enabled material shows the result at
 * once, another one when OnEnable applies all values.
 */
using System.Globalization;
using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Effects.Materials;

public partial class DynamicMaterial {
  /// <summary>All settings in one line: "On|Alpha|0|FFFFFFFF|0|0|0|0|Off". One that a layout gives counts before the fields.</summary>
  public string ColorCode = "";

  /// <summary>
  /// Read takes the fields by position, so both must keep the same order.
  /// </summary>
  public string GetColorCode() => string.Create(CultureInfo.InvariantCulture,
    $"{Switch(FastBlendModes)}|{(FastBlendModes ? BlendMode : (Enum)_BlendMode)}|{Saturation}|{ColorCodes.Hex(Color)}|"
    + $"{Hue}|{BrightnessAddictive}|{BrightnessMultiply}|{Contrast}|{Switch(MaskEnabled)}");

  /// <summary>Of a code with a mistake the fields before it count.</summary>
  public void SetColorCode(string code) {
    ColorCode = Read(code.Split('|')) ? code : GetColorCode();
    if (_isOn) SetAllValues();
  }

  private bool Read(string[] parts) {
    if (parts.Length != ColorCodes.Fields) {
      Log.Warning(ColorCodes.Invalid + ColorCode);
      return false;
    }
    // With "On|Alpha|x|..." the switch and the mode are taken over, then Number throws, and
    // saturation and all after it stay as they were.
    try {
      FastBlendModes = parts[0] == "On";
      // The switch is read first because it decides which enum the name belongs to; the other mode
      // keeps its value.
      if (FastBlendModes) BlendMode = ColorCodes.Mode<BlendModeFast.BlendMode>(parts[1]);
      else _BlendMode = ColorCodes.Mode<BlendModeFast._BlendMode>(parts[1]);
      Saturation = ColorCodes.Number(parts[2]);
      Color = ColorCodes.Tint(parts[3]);
      Hue = ColorCodes.Number(parts[4]);
      BrightnessAddictive = ColorCodes.Number(parts[5]);
      BrightnessMultiply = ColorCodes.Number(parts[6]);
      Contrast = ColorCodes.Number(parts[7]);
      MaskEnabled = parts[8] == "On";
      return true;
    } catch (FormatException error) {
      Log.Warning($"{ColorCodes.Invalid}: {ColorCode} {error.Message}");
      return false;
    }
  }

  private static string Switch(bool on) => on ? "On" : "Off";
}
