/*
 * Builds a simulation run from the command line by way of JSON. Parse sorts each NAME=VALUE into
 * the run or its nested test settings, and Read checks the value against the type of the property
 * with that name. The whole is then deserialized at once, the machine ids are added and the result
 * is checked. What is wrong with a name, a value or the finished run ends as an ArgumentException,
 * which the program prints.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Morvane.Game.Data.Machines;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>Reads a run from the command line: the ids of machines, and settings as NAME=VALUE.</summary>
public static class Arguments {
  private static readonly JsonSerializerOptions Options = new() {
    UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, Converters = { new JsonStringEnumConverter() },
  };

  /// <summary>
  /// These names go on the run itself; the rest are looked up in SlotTestSettings.
  /// </summary>
  private static readonly string[] OfTheRun = [
    nameof(SlotLogTestNew.MaxThreads), nameof(SlotLogTestNew.Progress), nameof(SlotLogTestNew.Folder),
  ];

  /// <exception cref="ArgumentException">Its message is one sentence that says what is wrong.</exception>
  public static SlotLogTestNew Parse(string[] arguments) {
    // The run holds this same settings object, so what the loop adds to it later is part of the
    // run.
    JsonObject settings = [], run = new() { [nameof(SlotLogTestNew.TestSettings)] = settings };
    // Only the first '=' divides, so Folder=a=b names the folder "a=b".
    foreach (string[] setting in arguments.Where(argument => argument.Contains('=')).Select(argument => argument.Split('=', 2))) {
      var (name, text) = (setting[0], setting[1]);
      bool isOfTheRun = OfTheRun.Contains(name);
      // Names must match in upper and lower case. A name given twice keeps its last value.
      var property = (isOfTheRun ? typeof(SlotLogTestNew) : typeof(SlotTestSettings)).GetProperty(name) ?? throw new ArgumentException(
        $"There is no setting '{name}', only {string.Join(", ", typeof(SlotTestSettings).GetProperties().Select(known => known.Name).Concat(OfTheRun))}.");
      (isOfTheRun ? run : settings)[name] = Read(text, property);
    }
    var test = run.Deserialize<SlotLogTestNew>(Options)!;
    test.TargetSlots.AddRange(arguments.Where(argument => !argument.Contains('=')));
    // Defaults are checked as well as given values, and only the first problem is reported.
    string? problem = test.TargetSlots.Count == 0 ? $"Name at least one machine, such as {SlotsFactory.SlotDefSizzling}."
      : test.MaxThreads < 1 ? "MaxThreads must be at least 1."
      : test.Folder == "" ? "Folder must name a folder."
      : test.TestSettings.Problem();
    return problem is null ? test : throw new ArgumentException(problem);
  }

  private static JsonNode? Read(string text, PropertyInfo property) {
    Type type = property.PropertyType;
    // Text needs no JSON quotes on the command line.
    if (type == typeof(string)) return text;
    try {
      // This trial only finds bad values while the setting's name is known: MoreIterations=yes
      // fails here with "must be true or false".
      _ = JsonSerializer.Deserialize(text, type, Options);
      return JsonNode.Parse(text);
    } catch (JsonException) {
      string wanted = type == typeof(bool) ? "true or false" : type == typeof(float) ? "a number"
        : type.IsArray ? """a list such as [{"FeatureMultiplier":40,"FeatureSpinPercent":0.01}]""" : "a whole number";
      throw new ArgumentException($"{property.Name} must be {wanted}, not '{text}'.");
    }
  }
}
