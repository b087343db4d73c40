using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Morvane.Game.Foundation.Storage;

/// <summary>
/// The one JSON form of everything the game stores: the public fields of a record under their own names, in the order of
/// their declaration. A key that is missing leaves the default of the record's parameterless constructor, a key without a
/// field is skipped, and an absent text, list or nested record is stored, and comes back, as an empty one. An absent
/// entry of a list is left out.
/// </summary>
public static class RecordJson {
  private static readonly JsonSerializerOptions Options = new() {
    IncludeFields = true,
    IgnoreReadOnlyFields = true,
    NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    Converters = { new PlainDateTimeConverter() },
    TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepOnlyStoredFields } },
  };

  public static string Write<T>(T record) => JsonSerializer.Serialize(record, Options);

  /// <summary>The first writing of a kind of record takes longer than a frame, unless this was done before, on any thread.</summary>
  public static void Prepare(IEnumerable<Type> records) {
    Options.MakeReadOnly();
    foreach (var record in records) Options.GetTypeInfo(record);
  }

  /// <summary>Fails with a <see cref="JsonException"/> when the text is damaged.</summary>
  public static T Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Options)!;

  private static void KeepOnlyStoredFields(JsonTypeInfo type) {
    if (type.Kind != JsonTypeInfoKind.Object) return;
    var stored = type.Properties
      .Where(member => member.AttributeProvider is FieldInfo field && !field.IsDefined(typeof(NotStoredAttribute)))
      .OrderBy(member => Ancestors(((FieldInfo)member.AttributeProvider!).DeclaringType!))
      .ThenBy(member => ((FieldInfo)member.AttributeProvider!).MetadataToken)
      .ToList();
    type.Properties.Clear();
    foreach (var member in stored) {
      if (EmptyValue(member.PropertyType) is { } empty) FillGaps(member, empty);
      if (member.AttributeProvider!.IsDefined(typeof(OlderFormAttribute), inherit: false)) member.ShouldSerialize = (_, _) => false;
      type.Properties.Add(member);
    }
  }

  private static int Ancestors(Type type) => type.BaseType is { } parent ? Ancestors(parent) + 1 : 0;

  private static Func<object>? EmptyValue(Type type) {
    if (type == typeof(string)) return () => "";
    if (type.IsArray) return () => Array.CreateInstance(type.GetElementType()!, 0);
    if (type.IsValueType || type.GetConstructor(Type.EmptyTypes) is null) return null;
    return () => Activator.CreateInstance(type)!;
  }

  private static void FillGaps(JsonPropertyInfo member, Func<object> empty) {
    var get = member.Get!;
    var set = member.Set!;
    member.Get = record => get(record) ?? empty();
    member.Set = (record, value) => set(record, WithoutGaps(value) ?? empty());
  }

  private static object? WithoutGaps(object? value) {
    if (value is IList { IsFixedSize: false } list)
      while (list.Contains(null)) list.Remove(null);
    return value;
  }

  // Only SerializableDateTime is stored: a plain date-time loses its kind on the way, so it isn't written at all.
  // Earlier versions wrote it as a text.
  private sealed class PlainDateTimeConverter : JsonConverter<DateTime> {
    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) {
      string? text = reader.TokenType == JsonTokenType.String ? reader.GetString() : null;
      reader.Skip();
      return DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out DateTime time) ? time : default;
    }

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) {
      writer.WriteStartObject();
      writer.WriteEndObject();
    }
  }
}
