using System.Text.Json;
using System.Text.Json.Serialization;

namespace Morvane.Game.Slots.MachineData;

/// <summary>A list of grids as a text that people can read and change: the kind of its records under "Type", the records under "Value".</summary>
public sealed class WinPrototypeJsonConverter : JsonConverter<List<WinPrototypeVo>> {
  /// <summary>The only kind that such a text may name.</summary>
  private const string Kind = "Morvane.Slots.WinPrototypeVo";

  public static readonly JsonSerializerOptions Options = new() { IncludeFields = true, Converters = { new WinPrototypeJsonConverter() } };

  public override List<WinPrototypeVo> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) {
    var whole = JsonElement.ParseValue(ref reader);
    if (whole.ValueKind != JsonValueKind.Object || !whole.TryGetProperty("Type", out var kind) || kind.ToString() != Kind
      || !whole.TryGetProperty("Value", out var grids) || grids.ValueKind != JsonValueKind.Array)
        throw new JsonException("this is no list of grids");
    return [.. grids.EnumerateArray()
      .Select(grid => grid.Deserialize<WinPrototypeVo>(options) ?? throw new JsonException("a grid is missing"))];
  }

  public override void Write(Utf8JsonWriter writer, List<WinPrototypeVo> grids, JsonSerializerOptions options) {
    writer.WriteStartObject();
    writer.WriteString("Type", Kind);
    writer.WritePropertyName("Value");
    JsonSerializer.Serialize(writer, grids.ToArray(), options);
    writer.WriteEndObject();
  }
}
