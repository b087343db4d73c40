namespace Morvane.Game.Shop.Chests;

// Opened chests fill a bar; a full one makes all chests richer.
public sealed partial class ChestAdRewardPopup {
  private const double FlareRunSeconds = 1.5, FlareBurstSeconds = .5, UpgradeSeconds = 4;

  public Label LevelText;
  public Image LevelProgress, LevelUpFlareImage;
  public SceneObject LevelProgressFull, LevelUpFlare, LevelUpFlareStartPos, LevelUpFlareEndPos;

  private void CheckLevelUp() {
    if (GetLevelProgress() < 1) return;
    int before = m_Data.ChestAdLevel++;
    m_Data.ChestAdOpenedInLevelCount -= GetChestsPerLevel(before);
    Ledger.Keep(byPlayer: true);
    LevelProgress.FillAmount = 0;
    RefreshUI();
    if (!IsOpened) return;
    for (int i = 0; i < m_ChestsUI.Count; i++)
      m_ChestsUI[i].AnimateUpgrade(CalculateRewardBonus(GetChestReward(i), before), m_ChestsUI[i].GetReward());
    AnimateLevelUp();
  }

  private void AnimateLevelUp() {
    Hold(true);
    SoundModelNew.Instance.Play(AudioConstants.Prize);
    LevelProgressFull.Active = LevelUpFlare.Active = true;
    LevelUpFlare.LocalScale = new Vector3(0, 0, 1);
    LevelUpFlare.MoveTo(LevelUpFlareEndPos.At, FlareRunSeconds);
    LevelUpFlare.ScaleTo(2, FlareRunSeconds).OnComplete(() => {
      SoundModelNew.Instance.Play("star");
      LevelUpFlareImage.Object.FadeTo(0, FlareBurstSeconds);
      LevelUpFlare.ScaleTo(10, FlareBurstSeconds);
    });
    double burstOver = FlareRunSeconds + 2 * FlareBurstSeconds;
    After(burstOver, ResetFlare);
    After(burstOver + UpgradeSeconds, () => Hold(false));
  }

  private void ResetFlare() {
    Tweens.Kill(LevelUpFlare);
    LevelUpFlare.At = LevelUpFlareStartPos.At;
    LevelUpFlareImage.Object.Opacity = 1;
    LevelProgressFull.Active = LevelUpFlare.Active = false;
  }
}
