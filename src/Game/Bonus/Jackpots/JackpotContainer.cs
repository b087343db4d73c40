using Morvane.Game.Effects.Materials;
using Morvane.Game.Effects.Particles;
using Morvane.Game.Effects.Surfaces;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Motion.Progress;
using Morvane.Game.Foundation.Motion.TransformAnimator;

namespace Morvane.Game.Bonus.Jackpots;

/// <summary>
/// A glass that collected symbols fill. It catches fire when one more would win, and bursts. What changes its height has its pivot
/// at the lower edge.
/// </summary>
public sealed class JackpotContainer : Component {
  private const float BackgroundMargin = 52, LockMargin = 128, FlareDrop = 194, Tolerance = .0001f;
  private const float ResizeSeconds = .5f, PourDelay = .4f, GlowSeconds = 2, BreakSeconds = 1, ShardSeconds = 3;
  private const float CalmWater = .5f, BoilingWater = 1.5f;

  /// <summary>The share of its full height that the glass has.</summary>
  public float _SizeOverride = 1;
  public int _HeightSize = 260;

  /// <summary>The height of the liquid in an empty glass.</summary>
  public int _StartOffset = 18;

  /// <summary>What wins; what looks full; what is in it; what a symbol adds.</summary>
  public float _Total = 3, _TotalOverride, _Current, _Count = 1;

  public List<SceneObject> _Lockgraphics = [], _BreakParticles = [];
  public SceneObject _Glass, _WaterMask, _Background, _Lock, _Badge, _ShinyFlare, GrowAnimation;

  /// <summary>The surface of the liquid.</summary>
  public SceneObject _Hladinka;
  public DynamicMaterial _Fire;
  public WaterFxOld _WaterFx;
  public FlyJacpotElement _PrefabFlyElement;
  public TimeAnimatorEngine _Flare;

  /// <summary>Stands on the glass, however high that is.</summary>
  public SceneObject Lid;

  /// <summary>Tells how many symbols are missing.</summary>
  public Label ToGoText;

  /// <summary>A symbol arrives; the glass catches fire; it bursts.</summary>
  public string PourSound = "", FullSound = "", BreakSound = "";

  private bool m_locked, _isBurning;

  public bool IsLocked() => m_locked;

  public Vector3 GetLastItemPosition() => _Badge.Position;

  public void SetSize(float current, float total, float sizeOverride, float count, bool animate, bool delay) {
    (_Current, _Total, _SizeOverride, _Count) = (current, total, sizeOverride, count);
    _TotalOverride = MathF.Truncate(total / count) * count;
    if (MathHelper.EqualsInTolerance(_TotalOverride, total, Tolerance)) _TotalOverride = total - count;
    RefreshView(animate, delay);
  }

  public void SetIsGraphicsLocked(bool visible) {
    m_locked = visible;
    foreach (var part in _Lockgraphics) part.Active = visible;
  }

  public void AnimateGrowing() => GrowAnimation.ShowAnew();

  /// <summary>Lets a symbol fly in from a place of the world.</summary>
  /// <param name="upTo">It raises the level no further: the glass may have been redrawn while it flew.</param>
  public void CollectElementWithAnimation(Vector3 start, float upTo = float.MaxValue) {
    var element = Layouts.Copy(_PrefabFlyElement, Object);
    element.Init(start, GetLastItemPosition(), initScale: 1);
    element.SIGNAL_COMPLETED.Add(() => {
      AddNewItem(upTo);
      element.Get<Image>()!.Enabled = false;
      foreach (var trail in element.Object.AllInChildren<ParticleEmitter>()) trail.Stop();
      Tweens.Pause(ShardSeconds, element).OnComplete(() => element.Object.Destroy());
    });
  }

  /// <summary>Two ways to let one fly in from the middle of the window, for a glass that has no reels beside it.</summary>
  public void StartCollect() => CollectElementWithAnimation(Vector3.One);

  public void Coll() => CollectElementWithAnimation(-Vector3.UnitZ);

  public void RefreshAnim() => RefreshView(animate: true, delay: false);

  public void AddNewItem(float upTo = float.MaxValue) {
    bool wasBurning = _isBurning;
    SetSize(Math.Max(_Current, Math.Min(_Current + _Count, upTo)), _Total, _SizeOverride, _Count, animate: true, delay: true);
    SoundModelNew.Instance.Play(_isBurning && !wasBurning ? FullSound : PourSound);
  }

  /// <param name="delay">The liquid waits until the symbol has melted.</param>
  public void RefreshView(bool animate, bool delay) {
    if (_Current >= _TotalOverride) AnimationFull();
    else AnimationNormalState();
    int missing = (int)MathF.Ceiling((_Total - _Current) / _Count - Tolerance);
    ToGoText.Text = $"{Math.Max(missing, 1)} TO GO";

    float height = _SizeOverride * _HeightSize, seconds = animate ? ResizeSeconds : 0;
    float level = _StartOffset + Math.Min(_Current / _TotalOverride, 1) * (height - _StartOffset);
    _Fire.Object.Size = _Fire.Object.Size with { Y = height };
    // Symbols come close behind each other, and a flash that began anew with each would flicker.
    if (_Flare.GlobalTimeSettings.IsCompleted()) {
      _Flare.ResetAnimation();
      if (animate) NudgeBadge();
    }
    Resize(_Lock, LockMargin + height, seconds);
    Resize(_Background, BackgroundMargin + height, seconds);
    Resize(_Glass, height, seconds, Lid);
    Resize(_WaterMask, level, seconds, _Hladinka, delay ? PourDelay : 0);
    Glide(_ShinyFlare, _ShinyFlare.At.Y, BackgroundMargin + height - FlareDrop, seconds, y => _ShinyFlare.At = _ShinyFlare.At with { Y = y });
  }

  public void AnimationFull() {
    _Hladinka.Active = false;
    _Fire.Object.Active = _ShinyFlare.Active = true;
    _WaterFx.SetBrightnesAnimation(BoilingWater, GlowSeconds);
    if (_isBurning) return;
    _isBurning = true;
    Glide(_Fire, 0, 1, GlowSeconds, _Fire.SetAlpha);
  }

  public void AnimationNormalState() {
    _isBurning = _Fire.Object.Active = _ShinyFlare.Active = false;
    _WaterFx.SetBrightnesAnimation(CalmWater, GlowSeconds);
    _Hladinka.Active = true;
  }

  public void AnimationBreak() {
    NudgeBadge();
    SoundModelNew.Instance.Play(BreakSound);
    _WaterFx.SetBrightnesAnimation(0, BreakSeconds);
    Resize(_WaterMask, _StartOffset, BreakSeconds, _Hladinka);
    _isBurning = _ShinyFlare.Active = false;
    Glide(_Fire, _Fire.Color.A, 0, BreakSeconds, _Fire.SetAlpha)!.OnComplete(() => _Fire.Object.Active = false);
    ToGoText.Text = "WON!";
    foreach (var shards in _BreakParticles) shards.ShowAnew();
    Tweens.Pause(ShardSeconds, this).OnComplete(() => _BreakParticles.ForEach(shards => shards.Active = false));
  }

  public void OnDeinit() => KillTweens();

  private void KillTweens() {
    foreach (object part in (object[])[_Lock, _Background, _Glass, _WaterMask, _ShinyFlare, _Fire]) Tweens.Kill(part);
  }

  private void NudgeBadge() {
    _Badge.Get<TransformAnimatorUltimate>()!.ResetScaleTime();
    _Badge.Get<DynamicMaterialAnimator>()!.ResetAnimation();
  }

  /// <param name="rider">Stays on the part's upper edge.</param>
  private static void Resize(SceneObject part, float height, float seconds, SceneObject? rider = null, float delay = 0) =>
    Glide(part, part.Size.Y, height, seconds, now => {
      part.Size = part.Size with { Y = now };
      if (rider != null) rider.At = rider.At with { Y = part.At.Y + now };
    })?.Delay(delay);

  private static Tween? Glide(object part, float from, float to, float seconds, Action<float> set) {
    Tweens.Kill(part);
    set(seconds > 0 ? from : to);
    return seconds > 0 ? Tweens.Value(from, to, seconds, set, part).Ease(Eases.OutSine) : null;
  }
}
