using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Bonus.Celebrations;

/// <summary>Counts a win up in a growing number, while lights flicker and ever more fireballs race into it.</summary>
public sealed class CelebrationPanel : Component {
  private const float FirstScale = .7f, Decay = .9f, Dark = .5f;

  /// <summary>Seconds in which the number grows and the fireballs come closer together.</summary>
  public float m_TotalTime = 4;
  public float CountTime = 4;
  public float LastScale = 1.3f;

  /// <summary>The share of the total time after which it is over.</summary>
  public float End = 1;
  public string Fanfare = "";

  /// <summary>The end of the fanfare, for a count that ends without it.</summary>
  public string LastChord = "";

  public TextHelper CoinsText;
  public Fireballs Fireballs;

  /// <summary>The first clip plays with the count, the second one at its end.</summary>
  public AnimationBasic? Animations;
  public Graphic LeftLight, RightLight, WinLight;

  /// <summary>Where coins may rain without hiding the amount.</summary>
  public SceneObject Rain;

  private long _win;
  private double m_StarTime;
  private bool m_Start;

  public readonly Signal Completed = new();

  public void StartAnimation(long win) {
    _win = win;
    CoinsText.CountUp(win, CountTime);
    Tweens.Kill(CoinsText.Object);
    CoinsText.Object.LocalScale = new(FirstScale, FirstScale, 1);
    CoinsText.Object.ScaleTo(LastScale, m_TotalTime).Ease(Eases.Linear);
    WinLight.Alpha = 1;
    if (Animations != null) Animations.PlayOnIndex(0, force: true);
    (m_Start, m_StarTime) = (true, Clock.Now);
    SoundModelNew.Instance.Play(Fanfare);
    SoundModelNew.Instance.Play(AudioConstants.Coins_count);
  }

  /// <summary>From the end of one count to a greater win.</summary>
  public void CountOn(long win, double seconds) {
    _win = win;
    CoinsText.SetNumberWithAnimation(win, seconds);
    (m_Start, m_StarTime) = (true, Clock.Now + seconds - End * m_TotalTime);
    SoundModelNew.Instance.StopSfx(Fanfare);
    SoundModelNew.Instance.Play(AudioConstants.Coins_count);
  }

  /// <summary>Goes to the end with the next frame.</summary>
  public void Skip() {
    if (!m_Start) return;
    SoundModelNew.Instance.StopSfx(Fanfare);
    m_StarTime = double.NegativeInfinity;
  }

  protected override void OnCreate() {
    Fireballs.Arrived.Add(() => WinLight.Alpha = 1);
    CoinsText.Get<Label>()!.GrowsTo = LastScale;
  }

  protected override void OnFrame() {
    LeftLight.Alpha *= Decay;
    RightLight.Alpha *= Decay;
    WinLight.Alpha *= Decay;
    if (!m_Start) return;
    float t = (float)((Clock.Now - m_StarTime) / m_TotalTime);
    if (t > End) AnimationCompleted();
    else if (t >= Randomizer.Value() && Randomizer.Value() > .3f) CreateFireBall(t);
  }

  private void CreateFireBall(float t) {
    if (RightLight.Alpha <= Dark) (LeftLight.Alpha, RightLight.Alpha) = (Randomizer.Value(), Randomizer.Value());
    Fireballs.Launch(.4f + (1 - t) * .5f);
  }

  private void AnimationCompleted() {
    m_Start = false;
    CoinsText.SetNumber(_win);
    Tweens.Kill(CoinsText.Object);
    CoinsText.Object.LocalScale = new(LastScale, LastScale, 1);
    WinLight.Alpha = 1;
    Fireballs.Clear();
    if (Animations != null) Animations.PlayOnIndex(1, force: true);
    SoundModelNew.Instance.StopSfx(AudioConstants.Coins_count);
    if (!SoundModelNew.Instance.IsPlaying(Fanfare)) SoundModelNew.Instance.Play(LastChord);
    Completed.Dispatch();
  }
}
