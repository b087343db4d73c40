using System.Collections;
using Morvane.Game.Effects.Materials;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Hud.TopBar;

namespace Morvane.Game.Machines.Devil;

/// <summary>The devil's hoard: it grows before the player's eyes, takes in what he loses, and pours out when the devil is gone.</summary>
public sealed class DevilJackpotComponentScript : Component {
  private const float FirstCountSeconds = 2, GrowSeconds = 20, TakeSeconds = 3.5f, PaySeconds = 8;

  /// <summary>So much of what the devil has taken is counted while it flies; the rest creeps in afterwards.</summary>
  private const double CountedInFlight = .7;

  /// <summary>The player's balance, and the hoard.</summary>
  public SceneObject PointA, PointB;
  public TextHelper Text;
  public DevilCharacterAnimation _DevilCharacterAnimation;
  /// <summary>Its first clip is the devil's end.</summary>
  public AnimationBasic _AnimationBasic;
  public DynamicMaterialAnimator BackgroundAnimator;
  public SceneObject BackgroundDuringJackpotCounting;
  /// <summary>Tell what is taken, and what is won.</summary>
  public TextHelper LostText, WonText;

  public void Init(long hoard) {
    BackgroundDuringJackpotCounting.Active = false;
    Text._prefix = "$";
    RefreshText(hoard, FirstCountSeconds);
  }

  public void RefreshText(long value, float duration) => Text.SetNumberWithAnimation(value, duration);

  public void ReportSpin(long hoard) => RefreshText(hoard, GrowSeconds);

  /// <param name="debt">None when it was paid at the start of the game.</param>
  public IEnumerator ReportBankrot(Due? debt, long oldJackpotValue, long hoard) {
    _DevilCharacterAnimation.ShowDevil();
    LostText.SetNumber(-(debt?.Pay(countSeconds: TakeSeconds) ?? 0));
    LostText.Object.Parent!.Active = LostText._currentNumber > 0;
    yield return Pour((long)((hoard - oldJackpotValue) * CountedInFlight), TakeSeconds, PointA, PointB, (arrived, _) => {
      if (this != null) RefreshText(oldJackpotValue + arrived, .8f);
    });
    _DevilCharacterAnimation.HideDevil();
    RefreshText(hoard, GrowSeconds);
  }

  public IEnumerator ShowJackpotAnimation(Due? hoard, Action pouring) {
    Object.MoveToLast();
    _DevilCharacterAnimation.DevilFace.Active = false;
    _AnimationBasic.Object.Active = true;
    bool isGone = false;
    _AnimationBasic.SIGNAL_ANIMATION_COMPLETED.AddOnce(_ => isGone = true);
    _AnimationBasic.PlayOnIndex(0, force: true);
    yield return Wait.Until(() => isGone);

    _AnimationBasic.Object.Active = false;
    BackgroundDuringJackpotCounting.Active = BackgroundAnimator.Enabled = true;
    pouring();
    long coins = hoard?.Pay(flying: true) ?? 0;
    RefreshText(0, PaySeconds);
    WonText.SetNumberWithAnimation(coins, PaySeconds - 1);
    yield return Pour(coins, PaySeconds, PointB, PointA, (_, coinValue) => EffectHelper.CoinArrived.Dispatch(coinValue, .4f));
    yield return _DevilCharacterAnimation.ShowFinalAnimation();
    BackgroundDuringJackpotCounting.Active = BackgroundAnimator.Enabled = false;
  }

  private Wait Pour(long coins, float seconds, SceneObject from, SceneObject to, Action<long, long> arrived) {
    bool hasEnded = false;
    PointA.Position = CoinBalance.Goal;
    EffectHelper.Instance.ReplaceSoftCurrency(
      coins, seconds, randomType: to == PointA, from.Position, to.Position, arrived, () => hasEnded = true);
    return Wait.Until(() => hasEnded);
  }
}
