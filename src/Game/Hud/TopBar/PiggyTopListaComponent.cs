using Morvane.Game.App.PiggyBank;
using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Hud.TopBar;

/// <summary>The piggy bank as the top bar shows it: it swallows a coin of each bet, and hops once it is full.</summary>
public sealed class PiggyTopListaComponent : Component {
  public SceneObject _PigyNormalContainer, _PigyFullContainer;
  public Image _PigyNormal, _PigyFull;

  /// <summary>One piggy for each size of the bank.</summary>
  public Picture[] _PiggyNormalList, _PiggyFullList;
  public AnimationBasic _AnimationPigyAddCoin, _AnimationPigyFull;

  protected override void OnCreate() {
    PiggyBankHelper.SIGNAL_PIGGY_FED.Add(AnimationAddCoinsToPigy);
    PiggyBankHelper.SIGNAL_PIGGY_FULL.Add(AnimationPigyFull);
    PiggyBankHelper.SIGNAL_PIGGY_BREAK.Add(AnimationAddCoinsToPigy);
    UserModel.SignalProfileReplaced.Add(Refresh);
  }

  // It may have woken up with more room.
  protected override void OnEnable() => Refresh();

  protected override void OnDestroy() {
    PiggyBankHelper.SIGNAL_PIGGY_FED.Remove(AnimationAddCoinsToPigy);
    PiggyBankHelper.SIGNAL_PIGGY_FULL.Remove(AnimationPigyFull);
    PiggyBankHelper.SIGNAL_PIGGY_BREAK.Remove(AnimationAddCoinsToPigy);
    UserModel.SignalProfileReplaced.Remove(Refresh);
  }

  private void Refresh() {
    if (PiggyBankHelper.IsPiggyBankFull()) AnimationPigyFull();
    else AnimationNormalStatePigy();
  }

  private void AnimationAddCoinsToPigy() {
    AnimationNormalStatePigy();
    _AnimationPigyAddCoin.PlayOnIndex(0);
  }

  private void AnimationNormalStatePigy() => Show(isFull: false);

  private void AnimationPigyFull() {
    Show(isFull: true);
    _AnimationPigyFull.PlayOnIndex(0);
  }

  private void Show(bool isFull) {
    int index = Math.Min(PiggyBankHelper.GetPiggyIndexDefinition(), _PiggyNormalList.Length - 1);
    (_PigyNormal.Picture, _PigyFull.Picture) = (_PiggyNormalList[index], _PiggyFullList[index]);
    _PigyFullContainer.Active = isFull;
    _PigyNormalContainer.Active = !isFull;
  }
}
