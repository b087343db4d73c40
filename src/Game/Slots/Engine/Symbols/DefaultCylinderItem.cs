using Morvane.Game.Effects;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;
using UIImage = Morvane.Engine.UI.Image;

namespace Morvane.Game.Slots.Engine.Symbols;

/// <summary>
/// One symbol on a reel. The machine's layout says in lists how each symbol looks, moves and sounds on each occasion; the entry
/// that fits best is taken, one for the very symbol before one for all.
/// </summary>
public sealed partial class DefaultCylinderItem : Component {
  public const float DefaultJokerMultiplier = 1;
  public const int AllSymbolType = -1;

  /// <summary>Above the win lines, which lie above the reels. What a layout adds to a winning symbol has an order of its own.</summary>
  private const int OrderWhileWinning = 1000;

  private const float LeaderScale = 1.12f;
  private const double LeaderSeconds = .2;

  public SceneObject Image;

  /// <summary>How large the pictures stand in their cells.</summary>
  public float ImageScale = .92f;

  /// <summary>How strong a light passes over winners. Pale ones need less.</summary>
  public float ShineStrength = 1;

  public List<SymbolGraphics> DefaultImages = [];
  public List<CylinderItemAnimData> AnimObjects = [];
  public List<CylinderItemDisplayData> DisplayObjects = [];
  public List<CylinderItemSoundData> AllSoundData = [];

  /// <summary>Stand behind a winner that waits to be collected.</summary>
  public SceneObject? HaloRays;

  /// <summary>Takes the colour of the line to which the symbol belongs.</summary>
  public List<UIImage> ChangeColorByLineImages = [];

  private readonly List<SceneObject> _animationObjects = [];
  private UIImage _imageRenderer;
  private List<IAnimToolCylinder> _configurable;
  private List<Lingering> _lingering;
  private SymbolActor? _actor;
  private bool _isAnimated;

  public int Type { get; private set; }
  public bool IsStatic { get; private set; }

  /// <summary>Something stands in its place that no amount may be written over.</summary>
  public bool IsKeptClear { get; set; }

  /// <summary>Whose entries of the lists count.</summary>
  public ModuleType currentModuleType { get; private set; }

  /// <summary>A symbol that rushes past is drawn blurred along its way.</summary>
  public bool IsRolling {
    get;
    set {
      if (field == value) return;
      field = value;
      bool isHidden = !_imageRenderer.Enabled;
      ShowSprite();
      if (isHidden) _imageRenderer.Enabled = false;
      if (!value) return;
      if (_actor != null) _actor.StandStill();
      foreach (var part in _lingering) part.Hurry();
      if (!_isAnimated) Image.Order = 0;
    }
  }

  protected override void OnCreate() {
    _imageRenderer = Image.Get<UIImage>()!;
    Image.FillsParent = false;   // it keeps its picture's proportions in a cell of any shape
    _configurable = Object.AllInChildren<IAnimToolCylinder>(inactive: true);
    _animationObjects.AddRange(Object.Children);
    _lingering = Object.AllInChildren<Lingering>(inactive: true);
    _actor = Image.Get<SymbolActor>();
    if (_actor != null) _actor.ShineStrength = ShineStrength;
    StopAll();
  }

  // It stays above what a win has put behind it until that has faded.
  protected override void OnFrame() {
    if (Image.Order > 0 && !_isAnimated && !_lingering.Exists(static part => part.Object.Active)) Image.Order = 0;
  }

  /// <summary>Its reel has come down on its result.</summary>
  public void Land() {
    if (_actor != null) _actor.Land();
  }

  /// <summary>Has all symbols painted, still and rolling, before a reel shows them.</summary>
  public void LoadPictures() {
    Pictures.Load(DefaultImages.SelectMany(graphics => new[] { graphics.Sprite.Name, graphics.RollingSprite.Name }));
    foreach (var graphics in DefaultImages) Gestures.Load(graphics.Sprite);
  }

  public void SetType(int type) => SetType(type, currentModuleType);

  public void SetType(int type, ModuleType module) {
    currentModuleType = module;
    StopAnimation();
    if (type != Type && _actor != null) _actor.StandStill();
    Type = type;
    ShowSprite();
    if (GetDisplaySettingsFinal(type) is not { } display) return;
    _imageRenderer.Enabled = display.DefaultImageEnabled;
    SetActivateAnimObjects(true, display);
    _isAnimated = true;
  }

  public void SetActive(bool active) => Object.Active = active;

  public void SetIsStatic(bool isStatic) => IsStatic = isStatic;

  public Picture? GetDefaultSprite(int symbolType) => Graphics(symbolType)?.Sprite;

  public void PreAnimate(WinLineVo winLineVo) =>
    Animate(GetAnimSettingsFinal(winLineVo._betWinMultiplier, Type, winLineVo._jokerMultiplier, CylinderItemAnimData.AnimType.PreAnim));

  /// <param name="rays">How bright those behind it are.</param>
  public void AwaitCollect(float totalMultiplier, float rays) {
    if (HaloRays != null) HaloRays.Opacity = rays;
    Animate(GetAnimSettingsFinal(totalMultiplier, Type, DefaultJokerMultiplier, CylinderItemAnimData.AnimType.Collect));
  }

  /// <summary>Shows that the symbol is part of a win, the later the further right it stands on the line.</summary>
  public void Animate(WinLineVo winLineVo, int itemOrder, Color lineColor) {
    ChangeColor(lineColor);
    StopAnimationSo();
    var entry = GetAnimSettingsFinal(winLineVo._betWinMultiplier, Type, winLineVo._jokerMultiplier, CylinderItemAnimData.AnimType.Normal);
    if (entry is { Repeats: >= 1 }) AnimateLater(entry, itemOrder * entry.Delay);
  }

  /// <summary>The same for the one that made the win: at once, and larger than the others.</summary>
  public void Lead(WinLineVo winLineVo, Color lineColor) {
    Animate(winLineVo, itemOrder: 0, lineColor);
    ScaleTo(LeaderScale);
  }

  /// <summary>For machine modules: animates the symbol after a delay, and returns how long that takes without it.</summary>
  public float Animate(float customMultiplier, float delay) {
    StopAnimationSo();
    if (GetAnimSettingsFinal(customMultiplier, Type, DefaultJokerMultiplier, CylinderItemAnimData.AnimType.Normal) is not { } entry) return 0;
    AnimateLater(entry, entry.Delay + delay);
    return entry.Delay + entry.Duration;
  }

  public float GetAnimationDuration(WinLineVo winLine) {
    if (winLine._winningPositions.Count == 0) return 0;
    var entry =
      GetAnimSettingsFinal(winLine._betWinMultiplier, winLine._symbolType, winLine._jokerMultiplier, CylinderItemAnimData.AnimType.Normal);
    return entry is null ? 0 : entry.Duration + entry.Delay * winLine._winningPositions.Count;
  }

  public float GetAnimationDuration(int itemsCount, float customMultiplier, float delay) =>
    GetAnimSettingsFinal(customMultiplier, Type, DefaultJokerMultiplier, CylinderItemAnimData.AnimType.Normal) is { } entry
      ? entry.Duration + (entry.Delay + delay) * itemsCount : 0;

  /// <summary>Lets the symbol step back while others win.</summary>
  public void SetIsDisabled(bool isDisabled, float totalMultiplier) {
    if (isDisabled) AnimateNonWin(totalMultiplier);
    else StopAnimationNonWin();
  }

  public void AnimateNonWin(float totalMultiplier) {
    if (GetAnimSettingsFinal(totalMultiplier, AllSymbolType, DefaultJokerMultiplier, CylinderItemAnimData.AnimType.NonWin) is { } entry)
      AnimateSo(entry);
  }

  public void StopAnimationNonWin() => StopAnimationSo();

  public void ChangeColor(Color lineColor) {
    foreach (var image in ChangeColorByLineImages) image.Color = lineColor;
  }

  public void StopAnimation() {
    if (_isAnimated) StopAll();
  }

  public bool IsPlayingAudio() => AllSoundData.Exists(entry => entry.Sounds.Exists(sound => SoundModelNew.Instance.IsPlaying(sound.Id)));

  /// <summary>The type that follows this one among the machine's symbols, round and round.</summary>
  public int GetNextSymbol(int symbol) {
    var symbols = SymbolsData().Data;
    return symbol < symbols.Max(each => each.Type) ? symbol + 1 : symbols.Min(each => each.Type);
  }

  public SymbolsData SymbolsData() => MasterEngine.Ins.GraphicSo.Symbols;

  public void ResetAnimation() => SetType(Type, currentModuleType);

  /// <param name="itemsCount">How many symbols take part; for climbing sounds, the number of the line.</param>
  public void PlayAudio(int itemsCount, int symbolType, CylinderItemSoundData.SoundType soundType, Action<AudioData>? onPlayed = null) {
    bool climbs = soundType == CylinderItemSoundData.SoundType.OnWinLineArrayIncremental;
    if (GetSoundSettingsFinal(climbs ? 1 : itemsCount, symbolType, soundType) is not { Sounds: { Count: > 0 } sounds }) return;
    if (climbs) SoundModelNew.Instance.Play(sounds[Climb(itemsCount, sounds.Count)].Id);
    else if (soundType == CylinderItemSoundData.SoundType.NormalRandom) SoundModelNew.Instance.Play(Randomizer.RandomFromList(sounds).Id);
    else foreach (var sound in sounds) SoundModelNew.Instance.Play(sound.Id, onPlayed);
  }

  /// <summary>From the lowest to the highest, and on round the highest three, so that no note is hammered.</summary>
  private static int Climb(int step, int steps) {
    int round = Math.Min(3, steps);
    return step < steps ? step : steps - round + (step - steps) % round;
  }

  private void AnimateLater(CylinderItemAnimData entry, float seconds) {
    _isAnimated = true;
    Image.Order = OrderWhileWinning;
    if (seconds <= 0) Animate(entry);
    else Tweens.Pause(seconds, this).OnComplete(() => Animate(entry));
  }

  private void Animate(CylinderItemAnimData? entry) {
    if (entry is null) return;
    _isAnimated = true;
    Image.Order = OrderWhileWinning;
    _imageRenderer.Enabled = entry.DefaultImageEnabled;
    if (GetDisplaySettingsFinal(Type) is { } display) SetActivateAnimObjects(entry.DefaultImageEnabled, display);
    foreach (var animation in entry.Animations)
      if (animation.ActivateObject != null) Lingering.Switch(animation.ActivateObject, on: true);
    if (entry.DefaultImageEnabled) AnimateSo(entry);
  }

  private void AnimateSo(CylinderItemAnimData entry) {
    _isAnimated = true;
    foreach (var settings in entry.AnimateDefaultSo)
      foreach (var effect in _configurable)
        if (settings.PlayAnim != null && effect.SetConfig(settings.PlayAnim)) effect.Enable(true);
  }

  private void StopAll() {
    _isAnimated = false;
    if (Object.LocalScale != Vector3.One) ScaleTo(1);
    ShowSprite();
    StopAnimationSo();
    foreach (var part in _animationObjects) Lingering.Switch(part, on: ReferenceEquals(part, Image));
    Tweens.Kill(this);
    if (IsRolling || !_lingering.Exists(static part => part.Object.Active)) Image.Order = 0;
  }

  private void ScaleTo(float scale) {
    Tweens.Kill(Object);
    Object.ScaleTo(scale, LeaderSeconds).Ease(Eases.OutBack).Named(MasterEngine.TweensId);
  }

  private void StopAnimationSo() {
    foreach (var effect in _configurable) effect.Enable(false);
  }

  private void ShowSprite() {
    var sprite = Graphics(Type) is { } graphics ? IsRolling ? graphics.RollingSprite : graphics.Sprite : null;
    _imageRenderer.Picture = sprite;
    _imageRenderer.Enabled = sprite is not null;
    if (sprite is not null) Image.Size = sprite.Size * ImageScale;
  }

  private SymbolGraphics? Graphics(int symbolType) {
    foreach (var graphics in DefaultImages)
      if (graphics.Type == symbolType) return graphics;
    return null;
  }

  private static void SetActivateAnimObjects(bool active, CylinderItemDisplayData settings) {
    foreach (var display in settings.Displays)
      if (display.ActivateObject != null) Lingering.Switch(display.ActivateObject, active);
  }
}
