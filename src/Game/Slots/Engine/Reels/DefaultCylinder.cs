using System.Collections;
using Morvane.Game.Slots.Engine.States;
using Morvane.Game.Slots.Engine.Symbols;

namespace Morvane.Game.Slots.Engine.Reels;

/// <summary>
/// One reel. It gathers, rolls and swings into place. Its few symbols move down, and each that leaves at the bottom comes in again at
/// the top with the next entry of the strip, until the strip is used up.
/// </summary>
public sealed class DefaultCylinder : Component {
  private const float NextReelSeconds = .035f, GatherSeconds = .11f, SpeedUpSeconds = .16f;
  private const float GatherHeight = 16, BlurredFrom = .5f, HurriedPace = 1.3f;

  private const double NextEntrySeconds = .06;

  private const int SymbolsToWin = 3, LastReelForFirst = 1;

  /// <summary>A reel that keeps the player waiting speeds up once it is alone, and crawls through its last symbols.</summary>
  private const float AlonePace = 1.25f, CrawlSpeed = 3.2f, CrawlSymbols = 5;

  /// <summary>The farthest that symbols move in one step, however long a frame took.</summary>
  private const float MaxStep = 70;

  /// <summary>Symbols that never move stand under this; machine modules show them over the reel.</summary>
  public SceneObject StaticItemsHolder;

  /// <summary>It has come down on its result, and only swings a little.</summary>
  public readonly Signal<DefaultCylinder> OnRotationFinished = new();

  /// <summary>From the bottom up: one below the window, one for each row, one above.</summary>
  public readonly List<DefaultCylinderItem> CylinderItems = [];

  /// <summary>One for each row, the lowest first.</summary>
  public readonly List<DefaultCylinderItem> StaticItems = [];

  private readonly List<CylinderItemSetting> _strip = [];
  private MasterEngine _engine;
  private Routine? _run;
  private int _shown, _finalCount, _itemHeight;
  private float _speed, _pace, _time, _landsIn, _sunk;
  private bool _isAnySymbolStackable;

  public int Index { get; private set; }
  public int Height { get; private set; }

  /// <summary>The symbols in the window, the lowest first.</summary>
  public IEnumerable<DefaultCylinderItem> Shown => CylinderItems.Skip(1).Take(Height);

  public bool IsAtRest { get; private set; } = true;

  /// <summary>How many symbols are still to come in.</summary>
  public float SymbolsToGo => ItemsToShow - _sunk / _itemHeight;

  private int ItemsToShow => _strip.Count - _shown;

  private float WantedPace {
    get {
      if (!_engine.IsLastReelTense) return 1;
      float share = Math.Min(1, SymbolsToGo / CrawlSymbols);
      return float.Lerp(CrawlSpeed * _itemHeight / _speed, AlonePace, share * share);
    }
  }

  /// <summary>What a reel loses until it is at full speed.</summary>
  public static float StartSeconds(int reel) => reel * NextReelSeconds + GatherSeconds + SpeedUpSeconds / 2;

  public void Init(MasterEngine engine, SpinningState spinningState, int cylinderIndex, Action<DefaultCylinder> onRotationFinished) {
    _engine = engine;
    OnRotationFinished.Add(onRotationFinished);
    Index = cylinderIndex;
    Height = engine.SlotData.SlotStettings.Size.y;
    _itemHeight = engine._itemHeight;
    _isAnySymbolStackable = spinningState.IsAnySymbolStackable;
    Clear();
    for (int place = -1; place <= Height; place++) {
      var item = Layouts.Copy(engine.CylinderPrefab, Object);
      item.Object.At = new(0, place * _itemHeight);
      item.SetIsStatic(false);
      CylinderItems.Add(item);
    }
    for (int row = 0; row < Height; row++) {
      var item = Layouts.Copy(engine.CylinderPrefab, StaticItemsHolder);
      item.Object.At = new(0, row * _itemHeight);
      item.SetIsStatic(true);
      item.SetActive(false);
      StaticItems.Add(item);
    }
    foreach (var item in CylinderItems.Concat(StaticItems)) item.Object.Size = new(engine._itemWidth, _itemHeight);
    StaticItemsHolder.SiblingIndex = int.MaxValue;
  }

  public void Clear() {
    foreach (var item in CylinderItems) item.Object.Destroy();
    foreach (var item in StaticItems) item.Object.Destroy();
    CylinderItems.Clear();
    StaticItems.Clear();
  }

  /// <summary>Each symbol of this type in the window stays where it is while the reel runs on behind it, until the feature ends.</summary>
  /// <param name="look">Whose entries of the machine's symbol it is shown with.</param>
  public void Stick(int type, ModuleType look = ModuleType.FeatureGame) {
    for (int row = 0; row < Height; row++) {
      if (CylinderItems[row + 1].Type != type || StaticItems[row].Object.Active) continue;
      CylinderItems[row + 1].SetType(type, look);
      StaticItems[row].SetActive(true);
      StaticItems[row].SetType(type, look);
    }
  }

  /// <summary>Lets go of them without a jump: the reel shows them in their places until it runs again.</summary>
  public void Unstick() {
    for (int row = 0; row < Height; row++) {
      if (StaticItems[row].Object.Active) CylinderItems[row + 1].SetType(StaticItems[row].Type, StaticItems[row].currentModuleType);
      StaticItems[row].SetActive(false);
    }
  }

  public void FillData(CylinderSetup cylinderSetup) {
    _strip.Clear();
    _strip.AddRange(cylinderSetup.RotateItems);
    _strip.AddRange(cylinderSetup.FinalItems);
    if (cylinderSetup.LastItem is { } last) _strip.Add(last);
    _finalCount = _strip.Count - cylinderSetup.RotateItems.Count;
    _shown = 0;
  }

  /// <param name="speed">Symbols a second.</param>
  public void Rotate(int speed) {
    // One that still rolls in goes on.
    if (IsAtRest) (_pace, _time) = (0, -Index * NextReelSeconds);
    Run(speed, TellOfLanding);
  }

  /// <summary>Drops filler that wasn't seen yet, so that the reel comes to its result sooner. Tells whether there was any.</summary>
  public bool Stop(ESpinningSkipType skipType) {
    if (_isAnySymbolStackable) return false;
    int kept = skipType switch {
      ESpinningSkipType.Sequential => Index,
      ESpinningSkipType.Wave => Index == 0 ? 1 : Index % 2 == 1 ? 0 : 2,
      _ => 0,
    };
    int dropped = Math.Max(0, ItemsToShow - _finalCount - kept);
    _shown += dropped;
    _landsIn = Math.Min(_landsIn, ItemsToShow * _itemHeight / (_speed * HurriedPace));
    return dropped > 0;
  }

  protected override void OnFirstFrame() => _run ??= StartRoutine(Enter());

  // Whoever opens a popup while they roll in finds them at rest when he comes back.
  protected override void OnDisable() {
    if (_run is not { IsDone: false } || _engine.IsSpinning) return;
    _run.Stop();
    Roll(SymbolsToGo * _itemHeight);
    SetRolling(false);
    Place(0);
    IsAtRest = true;
  }

  /// <summary>Whoever comes to the machine sees the end of a spin.</summary>
  private IEnumerator Enter() {
    yield return Wait.While(() => ScreenHolder.Instance.IsLoading);
    yield return Wait.Seconds(Index * NextEntrySeconds);
    (_pace, _time, _shown) = (1, GatherSeconds, _strip.Count - _finalCount);
    Run(_engine.ReelWeight.Speed, landed: null);
  }

  private void Run(int speed, Action? landed) {
    (_speed, _landsIn, IsAtRest) = (speed * _itemHeight, float.PositiveInfinity, false);
    _run?.Stop();
    _run = StartRoutine(RotateCylinder(landed));
  }

  private IEnumerator RotateCylinder(Action? landed) {
    while (ItemsToShow > 0) {
      Move((float)Clock.Delta);
      if (ItemsToShow > 0) yield return null;
    }
    SetRolling(false);
    foreach (var item in CylinderItems) item.Land();
    landed?.Invoke();
    var weight = _engine.ReelWeight;
    for (float time = _sunk / _speed; time < weight.SettleSeconds; time += (float)Clock.Delta) {
      Place(weight.Swing(time) * MathF.Sqrt(_pace));
      yield return null;
    }
    Place(0);
    IsAtRest = true;
  }

  private void TellOfLanding() {
    OnRotationFinished.Dispatch(this);
    PlayOnStopAudios();
  }

  private void Move(float seconds) {
    _time += seconds;
    if (_landsIn < float.PositiveInfinity) {
      // Reels that were hurried together land in step, wherever each of them was.
      Roll(SymbolsToGo * _itemHeight * Math.Min(1, seconds / _landsIn));
      (_landsIn, _pace) = (_landsIn - seconds, 1);
    } else if (_time < GatherSeconds) {
      Place(-GatherHeight * Eases.OutQuad(Math.Max(0, _time / GatherSeconds)));
    } else {
      float change = seconds / SpeedUpSeconds;
      _pace += Math.Clamp(WantedPace - _pace, -change, change);
      Roll(Math.Min(_speed * _pace * seconds, MaxStep));
    }
    SetRolling(_pace > BlurredFrom);
  }

  private void Roll(float step) {
    float sunk = _sunk + step;
    for (; sunk > _itemHeight - .01f && ItemsToShow > 0; sunk -= _itemHeight) {
      var item = CylinderItems[0];
      CylinderItems.RemoveAt(0);
      CylinderItems.Add(item);
      var next = _strip[_shown++];
      item.SetType(next.ItemType, next.ModuleType);
    }
    Place(sunk);
  }

  /// <param name="sunk">How far below their places all symbols are.</param>
  private void Place(float sunk) {
    _sunk = sunk;
    for (int i = 0; i < CylinderItems.Count; i++) CylinderItems[i].Object.At = new(0, (i - 1) * _itemHeight - sunk);
  }

  /// <summary>
  /// Each kind of symbol in the window sounds once, the more thrilling the more of it have landed; and not at all when too few can still
  /// come, or the first of them comes late.
  /// </summary>
  private void PlayOnStopAudios() {
    if (_engine.IsFeatureSpin && !_engine.Rules.FreeSpinsKnowScatters) return;
    for (int i = 1; i <= Height; i++) {
      int type = CylinderItems[i].Type, count = 0;
      if (CylinderItems.FindIndex(1, item => item.Type == type) != i) continue;
      for (int reel = 0; reel <= Index; reel++) count += _engine.Cylinders[reel].CountOf(type);
      if (count + _engine.Cylinders.Count - 1 - Index >= SymbolsToWin && (count > 1 || Index <= LastReelForFirst))
        CylinderItems[i].PlayAudio(count, type, CylinderItemSoundData.SoundType.OnCylinderStop);
    }
  }

  private int CountOf(int type) {
    int count = 0;
    for (int i = 1; i <= Height; i++)
      if (CylinderItems[i].Type == type) count++;
    return count;
  }

  private void SetRolling(bool isRolling) {
    foreach (var item in CylinderItems) item.IsRolling = isRolling;
  }
}
