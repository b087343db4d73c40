using Morvane.Game.Effects.Materials;

namespace Morvane.Game.Effects.Sequences;

/// <summary>Stars that twinkle one after the other, again and again.</summary>
public abstract class Twinkling : FrameSequence {
  private const int FirstDelay = 30, Stagger = 10, Pause = 100;

  /// <summary>Each star's wait, and how far its pulse has come.</summary>
  private record struct DelayTime(int currentDelay, int currentTime);

  private DelayTime[] _delayTimes = [];

  protected abstract int PulseTime { get; }

  public override void Reset() {
    if (_delayTimes.Length != sprites.Length) _delayTimes = new DelayTime[sprites.Length];
    for (int i = 0; i < sprites.Length; i++) _delayTimes[i] = new(FirstDelay + Stagger * i, currentTime: 0);
  }

  /// <param name="swell">From 0 up to 1 and back.</param>
  protected abstract void Pulse(Image star, float swell, bool isOver);

  protected override void OnEnable() => Show();

  protected override void Step() {
    for (int i = 0; i < _delayTimes.Length; i++) {
      ref var star = ref _delayTimes[i];
      if (star.currentDelay-- >= 1) continue;
      int time = star.currentTime;
      star = time == PulseTime ? new(Pause, currentTime: 1) : new(currentDelay: 0, time + 1);
      Pulse(sprites[i], MathF.Sin(3.14f * time / PulseTime), isOver: time == PulseTime);
    }
  }
}

/// <summary>Stars that appear one after the other with a flash, and then twinkle.</summary>
public sealed class StarAnimation : Twinkling {
  /// <summary>Sixtieths of a second between two stars.</summary>
  public int speed = 5;
  public float _StartDelay, _DefaultScale = 1, _OffsetScale = .25f;

  private float _delay;

  protected override int PulseTime => 20;

  public override void Show() {
    _delay = _StartDelay;
    base.Show();
  }

  public override void Reset() {
    base.Reset();
    foreach (var star in sprites) star.Enabled = false;
  }

  protected override void Step() {
    if ((_delay -= (float)Clock.Step) >= 0) return;
    Reveal(speed);
    base.Step();
  }

  protected override void Pulse(Image star, float swell, bool isOver) {
    star.Object.LocalScale = new(new(_DefaultScale + swell * _OffsetScale), 1);
    star.Grade.Brightness = 1 + swell;
  }
}

/// <summary>Stars that twinkle; one that has a <see cref="ShinyAnimator"/> shines after each pulse.</summary>
public sealed class StarAnimationImage : Twinkling {
  protected override int PulseTime => 30;

  public override void Reset() {
    base.Reset();
    foreach (var star in sprites)
      if (star.Get<ShinyAnimator>() is { } shine) shine.Enabled = false;
  }

  protected override void Pulse(Image star, float swell, bool isOver) {
    star.Object.LocalScale = new(new(1 + .1f * swell), 1);
    float brightness = 1 + 1.5f * swell;
    // A material would paint over what is written into the image; its scale reaches five times as far.
    if (star.Get<DynamicMaterial>() is { Enabled: true } material) material.SetBrightnessMultiply((brightness - 1) / 5, offset: true);
    else star.Grade.Brightness = brightness;
    if (isOver || star.Get<ShinyAnimator>() is not { } shine) return;
    shine.Enabled = true;
    shine.ResetAnimation();
  }
}
