using System.Collections;
using Morvane.Game.Effects;
using Morvane.Game.Effects.Materials;

namespace Morvane.Game.Machines.Angel;

/// <summary>A completed symbol rises to the middle, its mini jackpot is counted and paid, and it flies on to the box.</summary>
public sealed class AngelMiniWinSymbolPopUp : Component {
  private const double LeadSeconds = 2.2, RiseSeconds = 1.5, StandsSeconds = 1.2, LeaveSeconds = .8;
  private static readonly Vector2 Middle = new(0, 14);

  /// <summary>By symbol: the greater the prize, the longer it is counted.</summary>
  private static readonly double[] CountSeconds = [1.2, 1.4, 1.6, 1.8, 2, 2.4, 2.8, 3.4];

  public List<SceneObject> Symbols = [];
  public SceneObject SymbolContainer, MiniWin;
  /// <summary>Says that the symbol is complete, before it rises.</summary>
  public SceneObject Herald;
  public TextHelper ConisText;

  /// <param name="pay">Gets the place from which the coins fly.</param>
  public IEnumerator CollectSymbol(int symbol, long reward, SceneObject from, SceneObject to, Action<Vector3> pay, Action arrive) {
    SceneObject picture = Symbols[symbol - 1];
    foreach (var each in Symbols) each.Active = each == picture;
    SoundModelNew.Instance.Play(AngelSounds.Complete);
    Lingering.Switch(Herald, on: true);
    yield return Wait.Seconds(LeadSeconds);

    Lingering.Switch(Herald, on: false);
    Lingering.Switch(MiniWin, on: true);
    ConisText.SetNumber(0);
    (SymbolContainer.Active, SymbolContainer.Position, SymbolContainer.LocalScale) = (true, from.Position, new(.5f, .5f, 1));
    SoundModelNew.Instance.StopSfx(AngelSounds.Complete);
    SoundModelNew.Instance.Play(AngelSounds.MiniJackpot);
    SymbolContainer.ScaleTo(1, RiseSeconds).Ease(Eases.InOutSine);
    SymbolContainer.MoveTo(Middle, RiseSeconds).Ease(Eases.InOutSine).OnComplete(picture.Get<ShinyAnimator>()!.ResetAnimation);
    yield return Wait.Seconds(RiseSeconds);
    yield return Count(reward, from: 0, to: 1, CountSeconds[symbol - 1]);
    yield return Wait.Seconds(StandsSeconds);

    Count(reward, from: 1, to: 0, .3);
    pay(ConisText.Object.Position);
    yield return Wait.Seconds(.1);
    SymbolContainer.ScaleTo(.4f, LeaveSeconds);
    SymbolContainer.MoveTo(SymbolContainer.Parent!.ToLocal(new(to.Position.X, to.Position.Y)), LeaveSeconds);
    yield return Wait.Seconds(LeaveSeconds / 2);
    Lingering.Switch(MiniWin, on: false);
    yield return Wait.Seconds(LeaveSeconds / 2);
    SymbolContainer.Active = false;
    SoundModelNew.Instance.Play(AngelSounds.Saved);
    arrive();
    yield return Wait.Seconds(.3);
  }

  /// <summary>On the game's time, unlike the label's own count: a press hurries it with the rest.</summary>
  private Tween Count(long reward, float from, float to, double seconds) =>
    Tweens.Value(from, to, seconds, share => ConisText.SetNumber((long)(reward * (decimal)share)), this);
}
