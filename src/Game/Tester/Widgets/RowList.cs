using Morvane.Game.Foundation.Screens.Lists;

namespace Morvane.Game.Tester.Widgets;

/// <summary>A line of a <see cref="RowList"/>, with a note at its right end.</summary>
public sealed record Row(string Text, string Note = "", Tone Tone = Tone.Plain, Action? Press = null, int Indent = 0);

public enum Tone { Plain, Quiet, Heading, Warning, Error }

/// <summary>A list of any length whose lines can be pressed and searched.</summary>
public sealed class RowList : ScrolerObjectSetup<Row> {
  private Row[] _all = [];

  /// <summary>Only lines that hold what is typed here are shown.</summary>
  public TextField? Filter;

  /// <summary>Stays at its end while lines are added, unless the tester has scrolled back.</summary>
  public bool FollowsEnd;

  /// <summary>Stands in place of an empty list.</summary>
  public Label Empty;

  private InfinityScrollView List => Get<InfinityScrollView>()!;

  public void Show(IEnumerable<Row> rows) {
    _all = [.. rows];
    string wanted = Filter == null ? "" : Filter.Text.Trim();
    bool isAtEnd = FollowsEnd && List.scrollRect.NormalizedY <= .001f;
    _SetupObjects = wanted == "" ? _all : Array.FindAll(_all,
      row => $"{row.Text} {row.Note}".Contains(wanted, StringComparison.OrdinalIgnoreCase));
    Empty.Object.Active = _SetupObjects.Length == 0;
    List.Setup(_SetupObjects.Length);
    if (isAtEnd) List.SetCurrentIndex(_SetupObjects.Length - 1);
  }

  protected override void OnCreate() {
    if (Filter != null) Filter.Changed.Add(_ => Show(_all));
  }
}
