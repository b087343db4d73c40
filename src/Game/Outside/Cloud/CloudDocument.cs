using System.Globalization;
using System.Text;
using System.Text.Json;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Cloud;

/// <summary>The form in which a player's copy lies in the cloud: a few plain numbers, and the profile packed.</summary>
public static class CloudDocument {
  private const int dataVersion = 1, FastestPacking = 1;

  public static string Write(CloudDatabase.UserData record, string node, long unixSeconds, bool isSocialNode = false) {
    var text = new StringBuilder();
    string packed = $"{dataVersion};{GetCompressedData(record.d)}";
    text.Append(CultureInfo.InvariantCulture,
      $$"""{"c":{{record.c}},"id":"{{node}}","d":"{{packed}}","t":{{unixSeconds}},"p":{{(record.p ? 1 : 0)}}""");
    if (record.a != "") text.Append(",\"f\":1,\"a\":\"").Append(Convert.ToBase64String(Encoding.UTF8.GetBytes(record.a))).Append('"');
    if (isSocialNode || record.soc) text.Append(""","soc":1""");
    return text.Append('}').ToString();
  }

  /// <summary>What a node holds that was wiped.</summary>
  public static string Cleared(string node) => $$"""{"id":"{{node}}","clr":"1"}""";

  /// <summary>Null for a node that was cleared. Fails with a <see cref="FormatException"/> when the text is damaged.</summary>
  public static CloudDatabase.UserData? Read(string text) {
    try {
      using var document = JsonDocument.Parse(text);
      JsonElement root = document.RootElement;
      string packed = TextOf(root, "d"), order = TextOf(root, "a");
      if (packed == "") return null;
      string profile = ParseProfile(packed) ?? throw new FormatException("the document holds no profile");
      return new(root.TryGetProperty("c", out JsonElement counter) ? counter.GetInt64() : 0, profile, IsSet(root, "p")) {
        f = IsSet(root, "f"),
        a = Encoding.UTF8.GetString(Convert.FromBase64String(order)),
        soc = IsSet(root, "soc"),
        WrittenAt = root.TryGetProperty("t", out JsonElement time) && time.ValueKind == JsonValueKind.Number && time.TryGetInt64(out long at) ? at : 0,
      };
    } catch (Exception error) when (error is JsonException or InvalidOperationException) {
      throw new FormatException("the document is damaged", error);
    }
  }

  /// <summary>The profile in a member "d", of whichever version; null when it can't be unpacked.</summary>
  public static string? ParseProfile(string rawData) {
    try {
      return rawData.Split(';', count: 2) is [_, not "" and var packed] ? GetUncompressedData(packed) : null;
    } catch (Exception error) when (error is FormatException or InvalidDataException or IOException) {
      return null;
    }
  }

  /// <summary>The number that digits stand for, such as the version before a packed profile. Nothing is checked.</summary>
  public static int GetInteger(string str) => str.Aggregate(0, (value, digit) => value * 10 + (digit - '0'));

  public static string GetCompressedData(string data) => ZipHelper.Compress(data, FastestPacking);

  public static string GetUncompressedData(string data) => ZipHelper.UncompressString(data);

  private static string TextOf(JsonElement root, string name) =>
    root.TryGetProperty(name, out JsonElement value) ? value.GetString() ?? "" : "";

  private static bool IsSet(JsonElement root, string name) =>
    root.TryGetProperty(name, out JsonElement value)
      && (value.ValueKind == JsonValueKind.True || value.ValueKind == JsonValueKind.Number && value.GetDouble() != 0);
}
