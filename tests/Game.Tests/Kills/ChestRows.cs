/*
 * Kill rows for the chests that are opened for advertisements, and for the mystery box that
 * follows them. The first row presses a chest in the open popup; in the second, showing the popup
 * with five chests opened is itself the decision.
 */
using Morvane.Game.Shop.Chests;
using Morvane.Game.Shop.Rewards;

namespace Morvane.Tests.Game.Kills;

public sealed class ChestRows : IKillRows {
  public IEnumerable<Kill> Rows => [
    new("a chest", game => Open(game, opened: 1), game => Watch(game, chest: 1)) {
      Cause = profile => (profile.ChestAdOpenedCount, profile.ChestAdOpenedInLevelCount),
    },
    // As after a game that ended between the last chest and the box.
    new("the mystery box", game => Prepare(game, opened: 5), _ => ScreenHolder.Instance.ShowScreen<ChestAdRewardPopup>()) {
      Cause = profile => profile.ChestAdOpenedCount,
      Finish = game => game.RunUntil(() => StartedGame.Popup is PurchaseRewardPopupView),
    },
  ];

  private static void Prepare(StartedGame game, int opened) {
    game.ToMenu();
    StartedGame.Profile.ChestAdOpenedCount = opened;
    StartedGame.Profile.Save();
  }

  private static void Open(StartedGame game, int opened) {
    Prepare(game, opened);
    ScreenHolder.Instance.ShowScreen<ChestAdRewardPopup>();
  }

  /// <summary>
  /// Needs the chest popup to be open already. Children count from zero: with one chest opened,
  /// chest 1 is the second. It returns once the reward's popup is up.
  /// </summary>
  private static void Watch(StartedGame game, int chest) {
    ((ChestAdRewardPopup)StartedGame.Popup!).ChestsContainer.Children[chest].Get<ChestAdUI>()!.Button.ActiveButton.Press();
    game.RunUntil(() => StartedGame.Popup is PurchaseRewardPopupView);
  }
}
