using System.Text.Json;
using System.Text.Json.Serialization;

namespace Morvane.Game.City;

/// <summary>A place that is no number must not cost the player his whole profile: it is read as NaN, and the scene finds a new one.</summary>
public sealed class StoredPlaceConverter : JsonConverter<float> {
  public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) {
    if (reader.TokenType == JsonTokenType.Number && reader.TryGetSingle(out float place)) return place;
    reader.Skip();
    return float.NaN;
  }

  public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) {
    if (float.IsFinite(value)) writer.WriteNumberValue(value);
    else writer.WriteStringValue("NaN");
  }
}
