/*
 * Compares the Markdown pages in docs with the project on disk and with the compiled game. Regular
 * expressions pick paths, names and words out of the joined pages, and each test asks whether the
 * other side knows them.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Morvane.Engine.Play;
using Morvane.Game.Start.Run;

namespace Morvane.Tests.Game;

/// <summary>The pages of docs/ name only what there is.</summary>
public sealed class DocsTests {
  /// <summary>
  /// Find drops whatever contains this word, so pages may use it in examples of things that do not
  /// exist.
  /// </summary>
  private const string MadeUpMachine = "harbour";

  private static string Project => Path.GetFullPath(ContentFolder.Path(".."));

  private static string Pages => string.Join('\n', Directory.GetFiles(Path.Combine(Project, "docs"), "*.md").Select(File.ReadAllText));

  [Fact]
  public void Paths_and_links_lead_somewhere() {
    var links = Find(Pages, @"(?<=\]\()\w+\.md").Select(page => $"docs/{page}");
    var paths = Find(Pages, @"(?<![\w/])(src|tests|tools|content|\.ci)/[\w/.-]*\w");
    Assert.All(links.Concat(paths), path => Assert.True(Path.Exists(Path.Combine(Project, path))));
  }

  [Fact]
  public void Names_stand_in_the_code_or_the_layouts() {
    // Build output is left out, or a name deleted from the source could live on in bin or obj. The
    // file's path is searched along with its text, so folder and file names count as words too.
    var files = new[] { "src", "tests", "tools", "content" }
      .SelectMany(folder => Directory.EnumerateFiles(Path.Combine(Project, folder), "*", SearchOption.AllDirectories))
      .Where(file => Path.GetExtension(file) is ".cs" or ".xml" && !Regex.IsMatch(file[Project.Length..], @"[\\/](bin|obj)[\\/]"));
    var words = files.SelectMany(file => Find($"{file} {File.ReadAllText(file)}", @"\w+")).ToHashSet();
    // A name starts with a capital or underscore right after a backtick. Existing files are
    // dropped first; the rest is split at the dots, so `GameRun.Start` needs both GameRun and
    // Start somewhere, not necessarily together.
    var names = Find(Pages, @"(?<=`)[A-Z_][\w.]*(?=[`(<=])").Where(name => !File.Exists(Path.Combine(Project, name))).SelectMany(name => name.Split('.'));
    Assert.Empty(names.Except(words));
  }

  [Fact]
  public void Every_step_of_plays_is_told() {
    var steps = typeof(GameRun).Assembly.GetTypes()
      .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
      .SelectMany(method => method.GetCustomAttributes<PlayStepAttribute>()).Select(step => step.Name);
    Assert.Empty(steps.Except(Find(Pages, @"[\w-]+")));
  }

  private static IEnumerable<string> Find(string text, string pattern) =>
    Regex.Matches(text, pattern).Select(match => match.Value).Where(found => !found.Contains(MadeUpMachine, StringComparison.OrdinalIgnoreCase));
}
