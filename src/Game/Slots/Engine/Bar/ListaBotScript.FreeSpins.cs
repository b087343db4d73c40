using Morvane.Game.Shop.Rewards;

namespace Morvane.Game.Slots.Engine.Bar;

// Spins that were given as a reward: they are counted where the gamble button stands, and their wins are summed up at the end.
public sealed partial class ListaBotScript {
  public SceneObject _freeSpinsHolder;
  public Label _freeSpinsLeftValue;

  /// <summary>There were some, and the player hasn't heard of their end yet.</summary>
  private bool _isFreeSpinActive;

  private FreeSpinsVo FreeSpins => Engine.SlotStatsInfo.FreeSpinsData;

  private void FollowFreeSpins() {
    FreeSpinsRefresh();
    Engine.OnFeatureStart.Add(FreeSpinsRefresh);
    Engine.OnFeatureEnd.Add(() => FreeSpinsRefresh(enableIfPossible: !Engine.IsWin));   // a win brings the gamble button in the next moment
    Engine.OnSpinStart.Add(_ => FreeSpinsRefresh());
    Engine.OnWin.Add(AddToTotal);
    Engine.OnSpinEnd.Add(TellOfTheEnd);
    RiskButton.OnRiskButtonChangeState.Add(state => {
      if (state is GambleButtonScript.ButtonState.Enable or GambleButtonScript.ButtonState.Disable)
        FreeSpinsRefresh(enableIfPossible: state == GambleButtonScript.ButtonState.Disable);
    });
  }

  private void FreeSpinsRefresh() => FreeSpinsRefresh(enableIfPossible: !RiskButton.Object.Active);

  private void FreeSpinsRefresh(bool enableIfPossible) {
    _freeSpinsHolder.Active = FreeSpins.Count > 0 && enableIfPossible && !Engine.IsFeatureSpin;
    if (FreeSpins.Count < 1) return;
    _freeSpinsLeftValue.Text = FreeSpins.Count.ToString();
    _isFreeSpinActive = true;
  }

  /// <summary>A feature's spins tell of the same growing win again and again; its last one tells of all of it.</summary>
  private void AddToTotal(WinInfo win) {
    if (Engine.IsRewardSpin && win.WinType == WinInfo.Type.Normal) ProfileHelper.FreeSpinsAddWin(Engine.SlotStatsInfo.SlotId, win.Win);
  }

  private void TellOfTheEnd() {
    if (!_isFreeSpinActive || FreeSpins.Count > 0 || Engine.IsFeatureSpin) return;
    _isFreeSpinActive = false;
    Engine.StopAutoSpin();   // the next spin would cost coins, and behind the popup
    ScreenHolder.Instance.ShowScreen<FreeSpinsRewardPopupView>(view => view.SetParams(Engine.SlotStatsInfo));
  }
}
