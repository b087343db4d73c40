using System.Security.Cryptography;
using System.Text;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Cloud;

public sealed partial class CloudDatabase {
  private const string deviceIdPrefName = "cloudDeviceId_gvMygD";

  /// <summary>The node of this PC. It is kept, so that a new name for the PC doesn't lose the copy.</summary>
  public static string DeviceId {
    get {
      if (SimpleLocalStorage.Get<string>(deviceIdPrefName) is { Length: > 0 } known) return known;
      string id = GetMD5(GetDeviceName());
      SimpleLocalStorage.Set(deviceIdPrefName, id);
      return id;
    }
  }

  /// <summary>The node of an owner.</summary>
  public static string GetMD5(string text) {
    string salt = GameSettings.Current.CloudSalt;
    return Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(Reverse(salt) + text + Reverse(text) + salt)));
  }

  private static string Reverse(string text) {
    char[] units = text.ToCharArray();
    Array.Reverse(units);
    return new(units);
  }

  private static string GetDeviceName() {
    if (GameSettings.Current.DeviceId is { Length: > 0 } given) return given;
    const string file = "/etc/machine-id";
    return $"{(File.Exists(file) ? File.ReadAllText(file).Trim() : Environment.MachineName)}/{Environment.UserName}";
  }
}
