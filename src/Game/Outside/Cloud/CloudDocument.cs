using System.Globalization;
using System.Text;
using System.Text.Json;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Cloud;

/// <summary>The form in which a player's copy lies in the cloud: a few plain numbers, and the profile packed.</summary>
public static class CloudDocument {
  private const int dataVersion = 1, FastestPacking = 1;

  public static string Write(CloudDatabase.UserData record, string node, long unixSeconds) {
    var text = new StringBuilder();
    text.Append(CultureInfo.InvariantCulture, $$"""{"c":{{record.c}},"id":"{{node}}","d":"{{dataVersion}};{{ZipHelper.Compress(record.d, FastestPacking)}}","t":{{unixSeconds}},"p":{{(record.p ? 1 : 0)}}""");
    if (record.a != "") text.Append(",\"f\":1,\"a\":\"").Append(Convert.ToBase64String(Encoding.UTF8.GetBytes(record.a))).Append('"');
    if (record.soc) text.Append(""","soc":1""");
    return text.Append('}').ToString();
  }

  /// <summary>Null for a node that was cleared. Fails with a <see cref="FormatException"/> when the text is damaged.</summary>
  public static CloudDatabase.UserData? Read(string text) {
    try {
      using var document = JsonDocument.Parse(text);
      JsonElement root = document.RootElement;
      string packed = TextOf(root, "d"), order = TextOf(root, "a");
      if (packed == "") return null;
      return new(root.TryGetProperty("c", out JsonElement counter) ? counter.GetInt64() : 0, ParseProfile(packed), IsSet(root, "p")) {
        f = IsSet(root, "f"),
        a = Encoding.UTF8.GetString(Convert.FromBase64String(order)),
        soc = IsSet(root, "soc"),
      };
    } catch (Exception error) when (error is JsonException or InvalidOperationException or InvalidDataException) {
      throw new FormatException("the document is damaged", error);
    }
  }

  private static string ParseProfile(string packed) {
    int start = packed.IndexOf(';') + 1;
    if (start == 0 || start == packed.Length) throw new FormatException("the document holds no profile");
    return ZipHelper.UncompressString(packed[start..]);
  }

  private static string TextOf(JsonElement root, string name) => root.TryGetProperty(name, out JsonElement value) ? value.GetString() ?? "" : "";

  private static bool IsSet(JsonElement root, string name) =>
    root.TryGetProperty(name, out JsonElement value) && (value.ValueKind == JsonValueKind.True || value.ValueKind == JsonValueKind.Number && value.GetDouble() != 0);
}
