/*
 * Shows the steps of wilds and what each pays, and marks the step reached. Init has to come first,
 * since it stores the feature game that Refresh reads. Refresh runs again after each free spin and
 * remembers the reached holder, which FlashReached makes pulse at the end.
 */
using Morvane.Game.Effects;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData.Features;

namespace Morvane.Game.Machines.Aphrodite;

/// <summary>The ladder beside the free spins: what so many wilds pay, and how far they have come.</summary>
public sealed class AphroditeJackpotListInfo : Component {
  public Image SelectedWildPreview;
  public Label WildCountText;

  /// <summary>The lowest step first.</summary>
  public List<InfoHolder> Jackpots = [];

  /// <summary>
  /// One flash is a growth and a shrinking, so the tween runs 2 * 3 = 6 times for 0.1 seconds, 0.6
  /// in all.
  /// </summary>
  private const int Flashes = 3;
  private const double FlashSeconds = .2;
  private const float FlashScale = 1.16f;

  private AphroditeFeatureGame featureGame;
  private InfoHolder? reached;

  public void Init(AphroditeFeatureGame featureGame) {
    this.featureGame = featureGame;
    SelectedWildPreview.Picture = featureGame.AphroditePickOneWindow.SelectedWildSprite;
    Refresh();
  }

  /// <summary>Points out what the wilds have brought.</summary>
  public Tween? FlashReached() => reached == null ? null : reached.Object
    .ScaleTo(FlashScale, FlashSeconds / 2).Loops(2 * Flashes, yoyo: true).Named(MasterEngine.TweensId);

  public void Refresh() {
    var (rows, wilds) = (featureGame.Rules.JackpotInfos, featureGame.CurrentWildCount);
    // CurrentJackpotindex answers with the lowest step even when none is reached, so that case is
    // caught first. With steps at 3, 5 and 8 wilds, 2 give -1 and 6 give 1.
    int currentJackpotIndex = wilds < rows[0].RequiredWildCount ? -1 : AphroditeRules.CurrentJackpotindex(rows, wilds);
    WildCountText.Text = $"{wilds}";
    reached = currentJackpotIndex < 0 ? null : Jackpots[currentJackpotIndex];
    foreach (var (step, holder) in Jackpots.Index()) {
      // Holders for which the data has no row are hidden.
      holder.Object.Active = step < rows.Count;
      if (step < rows.Count) holder.Show(rows[step], featureGame.GetJackpotValue(), isReached: step == currentJackpotIndex);
    }
  }
}

/// <summary>One step of the ladder.</summary>
public sealed class InfoHolder : Component {
  public SceneObject EnableOnReach;
  public Label WildsText;
  public Label? JackpotValue;

  public void Show(AphroditeFeatureGameData.JackpotBetInfo row, long jackpot, bool isReached) {
    WildsText.Text = $"{row.RequiredWildCount} WILDS";
    // Uses the same Share as the rules, so the step names the amount that would be paid.
    if (JackpotValue != null) JackpotValue.Text = TextUtils.GetFormattedNumber(AphroditeRules.Share(row, jackpot));
    Lingering.Switch(EnableOnReach, isReached);
  }
}
