using System.Diagnostics;
using System.Globalization;

namespace Morvane.Bench;

/// <summary>
/// Collects what is measured against the targets. Each visit has a process of its own, so that it meets the game as cold as a player
/// does; they all write into one file.
/// </summary>
internal sealed class Findings : IDisposable {
  public const string OwnProcess = "--visit";

  private const string FileVariable = "MORVANE_BENCH_FINDINGS";

  private readonly string _file = Path.GetTempFileName();
  private readonly List<string> _broken = [];

  public Findings() => Environment.SetEnvironmentVariable(FileVariable, _file);

  public static void Note(Target target, string where, double value) {
    if (Environment.GetEnvironmentVariable(FileVariable) is { } file)
      File.AppendAllLines(file, [FormattableString.Invariant($"{target.Name}\t{where}\t{value}")]);
  }

  public static ProcessStartInfo Visit(params string[] what) => new(Environment.ProcessPath!, [OwnProcess, .. what]);

  public void Gather(params string[] what) {
    using var visit = Process.Start(Visit(what))!;
    visit.WaitForExit();
    if (visit.ExitCode != 0) _broken.Add(string.Join(' ', what));
  }

  /// <summary>Tells whether every visit came to its end and the binding targets hold.</summary>
  public bool PrintTable() {
    var found = File.ReadLines(_file).Select(line => line.Split('\t'))
      .ToLookup(row => row[0], row => (Where: row[1], Value: double.Parse(row[2], CultureInfo.InvariantCulture)));
    bool holds = _broken.Count == 0;
    Console.WriteLine($"\n{"target",-40} {"limit",11} {"worst",7}  {"holds",-16} worst in");
    foreach (var target in Target.All.Where(target => found.Contains(target.Name))) {
      var all = found[target.Name].ToList();
      var (where, worst) = all.MaxBy(finding => finding.Value);
      int misses = all.Count(finding => finding.Value > target.Limit);
      string verdict = misses == 0 ? $"yes, {all.Count} of {all.Count}" : $"NO, {all.Count - misses} of {all.Count}";
      Console.WriteLine(FormattableString.Invariant(
        $"{target.Name,-40} {target.Limit,5} {target.Unit,-5} {worst,7:0.##}  {verdict,-16} {where}"));
      holds &= misses == 0 || !target.IsBinding;
    }
    foreach (string visit in _broken) Console.WriteLine($"NOT MEASURED to its end: {visit}");
    return holds;
  }

  public void Dispose() => File.Delete(_file);
}
