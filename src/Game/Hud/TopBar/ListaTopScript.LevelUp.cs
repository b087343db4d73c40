using Morvane.Game.App.Currencies;
using Morvane.Game.Hud.Components;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Hud.TopBar;

// The level, and what the bar makes of a new one.
public sealed partial class ListaTopScript {
  private const double StripSeconds = .6, StripStays = 3.2;
  private const float StripHidden = 60, StripShown = 0;

  private bool _LevelUpHeaderActive, _isRollingUp;

  public LevelBarScript LevelBarScrip;

  /// <summary>Covers the experience bar while a new level waits to be rewarded.</summary>
  public SceneObject LevelUpHeader;

  /// <summary>The strip that comes down over the bar with the reward of a level that needs no popup.</summary>
  public SceneObject LevelUpMask;
  public SceneObject LevelUpInfo, LevelUpCoinIcon;
  public Label LevelUpCoinReward;

  /// <summary>Pays the reward of the last level-up without a popup. The player has the coins at once, whatever becomes of the strip.</summary>
  public void AnimateLevelUpReward() {
    long reward = ProfileHelper.TakeLevelUpReward();
    ProfileHelper.AddSoftCurrency(reward, CurrencyDispatcher.DEFAULT, onlyRealCurrency: true, animationTime: 0);
    BrainScript.TrackFreeAddCredit(reward);
    LevelUpCoinReward.Text = StringHelper.FormatCurrency(reward, prefix: true);

    // The coins of a strip that is still coming out fly now.
    Tweens.Kill(LevelUpMask, complete: true);
    Tweens.Kill(LevelUpMask);
    LevelUpInfo.Active = true;
    LevelUpMask.At = LevelUpMask.At with { Y = StripHidden };
    LevelUpMask.MoveYTo(StripShown, StripSeconds).OnComplete(() => {
      EffectHelper.Instance.FlyCoins(reward, LevelUpCoinIcon.Position, GetCoinPosition());
      LevelUpMask.MoveYTo(StripHidden, StripSeconds).Delay(StripStays).OnComplete(() => LevelUpInfo.Active = false);
    });
  }

  private void RefreshLevelUp() {
    LevelBarScrip.LevelText.Text = $"{ProfileHelper.GetPlayerLevel()}";
    bool isLevelUp = ProfileHelper.LastLevelUpInfo.IsLevelUp;
    if (_isRollingUp) return;   // the bar stays empty until it is seen again
    if (_LevelUpHeaderActive) {
      if (!isLevelUp) HideHeader();
      return;
    }
    LevelBarScrip.Refresh(animateFromZero: false);
    if (isLevelUp) ShowHeader();
  }

  private void ShowHeader() {
    _LevelUpHeaderActive = true;
    BarHeader.Unroll(LevelUpHeader, new(39.7f, -1.53f));
  }

  private void HideHeader() {
    (_LevelUpHeaderActive, _isRollingUp) = (false, true);
    BarHeader.RollUp(LevelUpHeader, LevelBarScrip, gone: () => {
      _isRollingUp = false;
      RefreshLevelUp();
    });
  }
}
