using Morvane.Engine.Graphics;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.PiggyBank;
using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Hud.TopBar;

/// <summary>The piggy bank as the top bar shows it: it swallows a coin of each bet, and hops once it is full.</summary>
public sealed class PiggyTopListaComponent : Component {
  public SceneObject _PigyNormalContainer, _PigyFullContainer;
  public Image _PigyNormal, _PigyFull;

  /// <summary>One piggy for each size of the bank.</summary>
  public Picture[] _PiggyNormalList, _PiggyFullList;
  public AnimationBasic _AnimationPigyAddCoin;

  protected override void OnCreate() {
    PiggyBankHelper.SIGNAL_PIGGY_FED.Add(AnimationAddCoinsToPigy);
    PiggyBankHelper.SIGNAL_PIGGY_FULL.Add(Refresh);
    PiggyBankHelper.SIGNAL_PIGGY_BREAK.Add(Refresh);
    Refresh();
  }

  protected override void OnDestroy() {
    PiggyBankHelper.SIGNAL_PIGGY_FED.Remove(AnimationAddCoinsToPigy);
    PiggyBankHelper.SIGNAL_PIGGY_FULL.Remove(Refresh);
    PiggyBankHelper.SIGNAL_PIGGY_BREAK.Remove(Refresh);
  }

  private void AnimationAddCoinsToPigy() {
    Refresh();
    _AnimationPigyAddCoin.PlayOnIndex(0, force: true);
  }

  private void Refresh() {
    int index = PiggyBankHelper.GetPiggyIndexDefinition();
    (_PigyNormal.Picture, _PigyFull.Picture) = (_PiggyNormalList[index], _PiggyFullList[index]);
    _PigyFullContainer.Active = PiggyBankHelper.IsPiggyBankFull();
    _PigyNormalContainer.Active = !_PigyFullContainer.Active;
  }
}
