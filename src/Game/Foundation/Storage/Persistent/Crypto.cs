using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Foundation.Storage.Persistent;

/// <summary>
/// Keeps a stored text from being read or changed in passing. It is no safe: the key lies on the same PC, and nothing proves that
/// a text is the one that was written.
/// </summary>
public static class Crypto {
  private const int KeyLength = 32, PrefixLength = 32, SaltBytes = 32;
  private const string Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789!#$%&*+-.:;=?@";

  private static string Marker => GameSettings.Current.CipherMarker;

  /// <summary>The same text comes out different every time.</summary>
  public static string Encrypt(string toEncrypt, string key) {
    string salt = GetSalt(SaltBytes);
    byte[] plain = Encoding.UTF8.GetBytes($"{RandomString(PrefixLength)}{Marker}{{{salt.Length}}}{toEncrypt}{salt}");
    using var cipher = Cipher(key);
    return Convert.ToBase64String(cipher.EncryptEcb(plain, PaddingMode.PKCS7));
  }

  public static string Decrypt(string toDecrypt, string key) {
    using var cipher = Cipher(key);
    string text = Encoding.UTF8.GetString(cipher.DecryptEcb(Convert.FromBase64String(toDecrypt), PaddingMode.PKCS7))[PrefixLength..];
    if (!text.StartsWith(Marker + "{", StringComparison.Ordinal)) {
      Log.Error("ERROR: could not decrypt properly");
      return text;
    }
    int headerEnd = text.IndexOf('}', Marker.Length);
    int saltLength = int.Parse(text[(Marker.Length + 1)..headerEnd], CultureInfo.InvariantCulture);
    return text[(headerEnd + 1)..^saltLength];
  }

  public static string RandomString(int length) => RandomNumberGenerator.GetString(Alphabet, length);

  private static string GetSalt(int max) {
    var bytes = new byte[max];
    using var generator = RandomNumberGenerator.Create();
    generator.GetNonZeroBytes(bytes);
    return Encoding.UTF8.GetString(bytes);
  }

  private static Aes Cipher(string key) {
    var cipher = Aes.Create();
    cipher.Key = Encoding.UTF8.GetBytes(key[..Math.Min(key.Length, KeyLength)]);
    return cipher;
  }
}
