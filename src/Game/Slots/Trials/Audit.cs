using System.Collections;
using Morvane.Engine.Play;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Slots.Trials;

/// <summary>Lets a play check the balance to the coin after a spin whose win falls by lot.</summary>
internal static class Audit {
  private const double CoinsFly = 4;

  private static long _promised;

  /// <summary>Notes what the player has, with all that the running spin owes him. That may be nothing: free spins can all lose.</summary>
  [PlayStep("decided")]
  private static IEnumerator Decided() {
    yield return Wait.Until(() => MasterEngine.Ins != null && MasterEngine.Ins.IsSpinUnderWay);
    _promised = ProfileHelper.GetSoftCurrency() + UserModel.Instance.UserProfileVo.OwedWin;
  }

  /// <summary>He has exactly that, and the text of this name says so.</summary>
  [PlayStep("paid")]
  private static IEnumerator Paid(string balance) {
    yield return Wait.Seconds(CoinsFly);
    string? shown = SceneNames.FindVisible(balance) is [var text] ? text.Get<Label>()!.Text : null;
    if (ProfileHelper.GetSoftCurrency() != _promised || shown != TextUtils.GetFormattedNumber(_promised))
      throw new PlayException($"{_promised} coins were decided; the player has {ProfileHelper.GetSoftCurrency()} and sees {shown}");
  }
}
