namespace Morvane.Game.Hud.Components;

/// <summary>Tints for what can and can't be used.</summary>
public static class ColorDef {
  public static readonly Color
    COLOR_DISABLED = ColorHelper.HexToColor("80808080"),
    COLOR_DISABLED2 = ColorHelper.HexToColor("C8C8C880"),
    COLOR_WHITE = ColorHelper.HexToColor("FFFFFFFF");
}
