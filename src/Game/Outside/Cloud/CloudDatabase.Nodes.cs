using System.Security.Cryptography;
using System.Text;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Cloud;

// Under which name the player's copy lies: that of this PC, or that of his account.
public sealed partial class CloudDatabase {
  private const string deviceIdPrefName = "cloudDeviceId_gvMygD", dataIdPrefName = "cloudDataId_gvMygD", DataTypePrefName = "cloudDataType";

  public enum DBDataType {
    device = 0,
    social = 1,
  }

  /// <summary>The node of this PC. It is kept, so that a new name for the PC doesn't lose the copy.</summary>
  public static string DeviceId => Remembered(deviceIdPrefName, GetDeviceId);

  /// <summary>The node in use; without one, that of this PC.</summary>
  [System.Diagnostics.CodeAnalysis.AllowNull]
  public static string DataId {
    get => Remembered(dataIdPrefName, () => DeviceId);
    set => SimpleLocalStorage.Set(dataIdPrefName, value ?? "");
  }

  public static DBDataType DataType {
    get => SimpleLocalStorage.Get<DBDataType>(DataTypePrefName);
    set => SimpleLocalStorage.Set(DataTypePrefName, value);
  }

  public static bool IsAnonymous => DataType == DBDataType.device;

  private static string scr => GameSettings.Current.CloudSalt;

  public static string GetDeviceId() => GetMD5(Device.UniqueIdentifier);

  public static bool IsNode(string text) => text.Length == 32 && text.All(char.IsAsciiHexDigitLower);

  /// <summary>The node of an owner.</summary>
  public static string GetMD5(string text) => ToHex(MD5.HashData(Encoding.UTF8.GetBytes(Reverse(scr) + text + Reverse(text) + scr)));

  public static string ToHex(byte[] bytes) => Convert.ToHexStringLower(bytes);

  public static string Reverse(string s) {
    char[] units = s.ToCharArray();
    Array.Reverse(units);
    return new(units);
  }

  private static string Remembered(string key, Func<string> first) {
    if (SimpleLocalStorage.Get<string>(key) is { Length: > 0 } known) return known;
    string id = first();
    SimpleLocalStorage.Set(key, id);
    return id;
  }
}
