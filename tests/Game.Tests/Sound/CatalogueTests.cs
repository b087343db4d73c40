/*
 * Compares four sources of sound names with one another: the files, the rows of the catalogue, the
 * strings in the source code and the fields of the built layouts. Files and rows have to match
 * exactly. The ids found in code and layouts are gathered into one set, which is compared with the
 * ids of the rows in both directions. The constructor starts the world and loads the catalogue,
 * which has to happen before layouts are built or sounds measured.
 */
using System.Collections;
using System.Text.RegularExpressions;
using Morvane.Engine;
using Morvane.Engine.Audio;
using Morvane.Game.App.Sound;
using Morvane.Game.Start.Run;

namespace Morvane.Tests.Game.Sound;

/// <summary>Files, catalogue, layouts and code agree about which sounds there are.</summary>
public sealed partial class CatalogueTests : IDisposable {
  private readonly List<GroupSetup> _groups;

  public CatalogueTests() {
    World.Start(DateTime.UnixEpoch);
    // Runs the module initialisers of the game's assembly now and not at some later first use.
    System.Runtime.CompilerServices.RuntimeHelpers.RunModuleConstructor(typeof(GameRun).Module.ModuleHandle);
    // A fault reported while layouts are built fails the test; the sink is static, so Dispose has
    // to clear it for the tests that follow.
    Faults.Sink = (error, where) => Assert.Fail($"{where}: {error.Message}");
    _groups = SoundDefinitionsSo.Load().AudioGroups;
  }

  public void Dispose() {
    Faults.Sink = null;
    World.Stop();
  }

  private IEnumerable<AudioData> Rows => _groups.SelectMany(group => group.Audios);

  [Fact]
  public void Each_row_has_a_file_that_plays_and_each_file_a_row() {
    // Several rows may share a file, so the names from the rows are made distinct before the
    // comparison.
    Assert.Equal(Names("sounds", "*.ogg").Order(), Rows.Select(row => row.AudioUrl).Distinct().Order());
    Assert.All(Rows, row => Assert.True(AudioDevice.LengthOf(row.AudioUrl) > 0, row.AudioUrl));
  }

  [Fact]
  public void What_is_asked_for_is_there_and_what_is_there_is_asked_for() {
    HashSet<string> asked = [.. InCode(), .. InLayouts()];
    asked.Remove("");
    var missing = asked.Except(Rows.Select(row => row.Id));
    // Asking for one take is asking for all.
    var unused = _groups.Where(group => !group.IsRandom || !group.Audios.Exists(take => asked.Contains(take.Id)))
      .SelectMany(group => group.Audios).Select(row => row.Id).Except(asked);
    // Both lists go into one message, so that a single run shows all that differs.
    Assert.True(!missing.Any() && !unused.Any(), $"missing: {string.Join(' ', missing)}\nunused: {string.Join(' ', unused)}");
  }

  /// <summary>
  /// Cuts the folder and the extension and turns backslashes round, so "sounds\a\b.ogg" becomes
  /// "a/b", the form in which rows name their files.
  /// </summary>
  private static IEnumerable<string> Names(string folder, string pattern) =>
    ContentFolder.Files(folder, pattern).Select(file => Path.ChangeExtension(file, null).Replace('\\', '/')[(folder.Length + 1)..]);

  /// <summary>
  /// In the constants and in files ending in "Sounds.cs" all strings count as ids; elsewhere only
  /// those within a call or assignment that Asking finds.
  /// </summary>
  private static IEnumerable<string> InCode() =>
    from file in Directory.GetFiles(Path.Combine(ContentFolder.Root, "..", "src", "Game"), "*.cs", SearchOption.AllDirectories)
    let code = File.ReadAllText(file)
    from place in Path.GetFileName(file) is "AudioConstants.cs" || file.EndsWith("Sounds.cs") ? [code] : Asking().Matches(code).Select(match => match.Value)
    from text in Text().Matches(place)
    select text.Groups[1].Value;

  // Built, so that the ids which looks put together are whole.
  private static IEnumerable<string> InLayouts() => Names("layouts", "*.xml")
    .SelectMany(layout => Layouts.Build(layout).AllInChildren<Component>(inactive: true)).SelectMany(IdsOf);

  /// <summary>
  /// Reads the public instance fields and takes lists item by item. A string counts only if its
  /// type and field name match SoundField. Objects whose type name contains "Sound" or "Audio" are
  /// searched in the same way, except components, which the walk through the layout reaches by
  /// itself, and enums, which hold no ids.
  /// </summary>
  private static IEnumerable<string> IdsOf(object holder) => holder.GetType().GetFields().Where(field => !field.IsStatic).SelectMany(field => {
    bool isId = SoundField().IsMatch($"{holder.GetType().Name}.{field.Name}");
    return (field.GetValue(holder) is var value && value is IList list ? list.Cast<object?>() : [value]).SelectMany(one => one switch {
      string id => isId ? [id] : [],
      not (null or Component) when one.GetType().Name.Contains("Sound") || one.GetType().Name.Contains("Audio") => one is Enum ? [] : IdsOf(one),
      _ => Enumerable.Empty<string>(),
    });
  });

  /// <summary>A call that plays or stops, up to the end of its arguments, or a value that is given to something called a sound.</summary>
  [GeneratedRegex(@"(?:(?:SoundModelNew\.Instance|\bsounds?)\.(?:Play|StopSfx)|PopupEntrance\.\w+)\([^)\n]*|Sound = [^;\n]*")]
  private static partial Regex Asking();

  /// <summary>
  /// Group 1 is the text between two quotes on one line, without the quotes.
  /// </summary>
  [GeneratedRegex("\"([^\"\n]*)\"")]
  private static partial Regex Text();

  /// <summary>
  /// Matched against "Type.Field" and tied to its end: any field ending in "Sound" counts, but a
  /// plain "Id" only in the types named here.
  /// </summary>
  [GeneratedRegex(@"(Sounds?|Music|Fanfare|LastChord|Swell|(SoundId|SoundData|AudioData)\.Id|HoldRing\.(Notes|Closed))$")]
  private static partial Regex SoundField();
}
