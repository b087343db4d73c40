using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Morvane.Engine.Graphics;

// Changing textures is what costs, and a crowded scene changes them all the time. Quads that don't touch may be painted in any order,
// so each moves forward into the earliest run of its kind that leaves it above all that it covers.
internal sealed unsafe partial class Batch {
  private const int FewRuns = 24, Columns = 96, Rows = 54;

  private readonly Vertex* _unsorted = (Vertex*)NativeMemory.Alloc((nuint)(MaxQuads * 4 * sizeof(Vertex)));
  private readonly int[] _groupOfQuad = new int[MaxQuads];
  private readonly List<Run> _groups = [];

  /// <summary>For each cell of the window, the last group that paints there.</summary>
  private readonly int[] _topGroup = new int[Columns * Rows];

  // Or the runtime would stop in the middle of these loops to compile them anew.
  [MethodImpl(MethodImplOptions.AggressiveOptimization)]
  private void Regroup() {
    if (_runCount <= FewRuns) return;
    Array.Clear(_topGroup);
    _groups.Clear();
    for (int i = 0; i < _runCount; i++) {
      // An effect may look at what is beneath its run, so it stays a run of its own.
      if (_runs[i].Effect > 0) _groups.Add(_runs[i] with { First = 0 });
      int end = i + 1 < _runCount ? _runs[i + 1].First : _quads;
      for (int quad = _runs[i].First; quad < end; quad++) _groupOfQuad[quad] = Join(quad, _runs[i]);
    }

    // So far each group's First has counted its quads.
    var groups = CollectionsMarshal.AsSpan(_groups);
    if (_runs.Length < groups.Length) _runs = new Run[groups.Length * 2];
    for (int i = 0, first = 0; i < groups.Length; i++) {
      (groups[i].First, first) = (first, first + groups[i].First);
      _runs[i] = groups[i];
    }
    _runCount = groups.Length;
    new Span<Vertex>(_vertices, _quads * 4).CopyTo(new(_unsorted, _quads * 4));
    for (int quad = 0; quad < _quads; quad++)
      new Span<Vertex>(_unsorted + quad * 4, 4).CopyTo(new(_vertices + groups[_groupOfQuad[quad]].First++ * 4, 4));
  }

  private int Join(int quad, in Run run) {
    var (left, top, width, bottom) = CellsOf(_vertices + quad * 4);
    int group = 0;
    for (int row = top; row <= bottom; row++)
      foreach (int above in _topGroup.AsSpan(row * Columns + left, width)) group = Math.Max(group, above);
    if (run.Effect > 0) group = _groups.Count - 1;
    else while (group < _groups.Count && !AreAlike(_groups[group], run)) group++;
    if (group == _groups.Count) _groups.Add(run with { First = 0 });
    CollectionsMarshal.AsSpan(_groups)[group].First++;
    for (int row = top; row <= bottom; row++) _topGroup.AsSpan(row * Columns + left, width).Fill(group);
    return group;
  }

  private static bool AreAlike(in Run one, in Run other) =>
    one.Texture == other.Texture && one.Graded == other.Graded && one.Clip.Number == other.Clip.Number && one.Effect == other.Effect;

  private (int Left, int Top, int Width, int Bottom) CellsOf(Vertex* corners) {
    Vector2 low = corners->Position, high = low, cells = new Vector2(Columns, Rows) / _size;
    for (int i = 1; i < 4; i++) (low, high) = (Vector2.Min(low, corners[i].Position), Vector2.Max(high, corners[i].Position));
    (low, high) = (low * cells, high * cells);
    if (high.X < 0 || high.Y < 0 || low.X > Columns || low.Y > Rows) return default; // outside the window it covers nothing
    return (Cell(low.X, Columns), Cell(low.Y, Rows), Cell(high.X, Columns) - Cell(low.X, Columns) + 1, Cell(high.Y, Rows));

    static int Cell(float place, int count) => Math.Clamp((int)place, 0, count - 1);
  }
}
