/*
 * Collects log lines and reported faults in a queue and turns them into rows once a frame. Add may
 * run on any thread and only enqueues; OnFrame empties the queue, and it alone adds rows and trims
 * them. Version rises with each kept entry and each clearing, so a reader can compare numbers to
 * learn whether Rows must be drawn again.
 */
using System.Collections.Concurrent;
using Morvane.Engine;
using Morvane.Engine.Window;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Locator;
using Morvane.Game.Tester.Widgets;

namespace Morvane.Game.Tester.Pages;

/// <summary>Keeps the latest lines of the log and the faults of this run, from whichever thread they come.</summary>
public sealed class LogConsole : SingletonMono<LogConsole> {
  private const int Kept = 1000;

  private readonly ConcurrentQueue<(LogLevel Level, string Text, DateTime At)> _coming = [];
  private readonly List<Row> _rows = [];

  /// <summary>Shown while there is an error that the tester hasn't seen.</summary>
  public SceneObject? Alarm;

  public IReadOnlyList<Row> Rows => _rows;

  /// <summary>Counts the changes.</summary>
  public int Version { get; private set; }

  public void Clear() {
    _rows.Clear();
    Version++;
  }

  protected override void OnCreate() {
    Log.Listener = Add;
    Faults.Reported += AddFault;
  }

  protected override void OnDestroy() {
    base.OnDestroy();
    Log.Listener = null;
    Faults.Reported -= AddFault;
  }

  protected override void OnFrame() {
    while (_coming.TryDequeue(out var entry)) Keep(entry.Level, entry.Text.Replace(Log.Prefix, ""), entry.At);
    // The limit counts rows, not entries, so a long entry may lose its first lines. Version needs
    // no change here: rows grow only in Keep, which has counted already.
    if (_rows.Count > Kept) _rows.RemoveRange(0, _rows.Count - Kept);
  }

  private void Add(LogLevel level, string text) => _coming.Enqueue((level, text, Clock.Utc));

  private void AddFault(Exception error, string where) => Add(LogLevel.Error, $"{where}: {error}");

  /// <summary>
  /// Splits an entry into one row for each line that isn't blank. An error with a trace of three
  /// lines gives a row with the time and tone, then two quiet, indented ones, but raises Version
  /// just once.
  /// </summary>
  private void Keep(LogLevel level, string text, DateTime at) {
    Tone tone = level switch { LogLevel.Error => Tone.Error, LogLevel.Warning => Tone.Warning, _ => Tone.Plain };
    foreach (var (index, line) in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Index())
      _rows.Add(index == 0 ? new(line, $"{at.ToLocalTime():HH:mm:ss}", tone, Copy) : new(line, Tone: Tone.Quiet, Press: Copy, Indent: 1));
    if (level == LogLevel.Error) Alarm.Activate();
    Version++;

    // Takes the whole text of the entry, so a press on any of its rows copies all lines.
    void Copy() => Desktop.Copy(text);
  }
}
