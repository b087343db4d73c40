using Morvane.Game.Slots.Engine.Symbols;

namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>While a win waits to be collected, the symbols that brought it go on being glad.</summary>
public sealed class WinAfterglow : Component {
  /// <summary>The rays of more symbols would merge into one pattern: all of them together are as bright as those of so many.</summary>
  private const float RayedSymbols = 4;

  private readonly List<DefaultCylinderItem> _glad = [];
  private MasterEngine _engine;
  private bool _linesAreOnReels;

  protected override void OnCreate() => _engine = Object.GetInParents<MasterEngine>()!;

  protected override void OnFrame() {
    _linesAreOnReels = !_engine.IsSpinning && (_linesAreOnReels || _engine.IsShowingWin);
    bool waits = _linesAreOnReels && _engine.WinShow.Lines.Count > 0 && _engine.WaitsForPress && _engine.Mood() == Mood.Collect;
    if (waits == _glad.Count > 0) return;
    Calm();
    if (!waits) return;
    _glad.AddRange(_engine.WinShow.Lines.SelectMany(line => line._winningPositions).Distinct().Select(_engine.GetValecItemScript));
    foreach (var item in _glad) item.AwaitCollect(_engine.TotalWinMultiplier, rays: Math.Min(1, RayedSymbols / _glad.Count));
  }

  // The win may be gambled away before they are seen again.
  protected override void OnDisable() => Calm();

  private void Calm() {
    foreach (var item in _glad) item.ResetAnimation();
    _glad.Clear();
  }
}
