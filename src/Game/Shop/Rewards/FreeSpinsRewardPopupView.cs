using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation;

namespace Morvane.Game.Shop.Rewards;

/// <summary>What the free spins that were a reward have won in all. Each win was paid when it came.</summary>
[ScreenViewPath("SpecialOffer/FreeSpinsRewardPopup")]
public sealed class FreeSpinsRewardPopupView : RewardPopupView {
  private SlotsStatsVO? _slotsStatsVo;

  public void SetParams(SlotsStatsVO slotsStatsVo) {
    _slotsStatsVo = slotsStatsVo;
    long won = slotsStatsVo.FreeSpinsData.TotalWin;
    SetAmount(won, won > 0 ? "Your free spins have won" : "No luck this time");
  }

  public override void SetSampleParams() =>
    SetParams(new() { SlotId = SlotsFactory.SlotDefMultiplay, FreeSpinsData = new() { TotalWin = 1_250_000 } });

  /// <summary>However it closes, the next free spins count from 0.</summary>
  public override void FadeOut() {
    base.FadeOut();
    if (Once.Take(ref _slotsStatsVo) is { } stats) ProfileHelper.FreeSpinsCollectWin(stats.SlotId);
  }
}
