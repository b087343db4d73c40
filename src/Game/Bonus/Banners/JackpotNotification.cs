using Morvane.Game.App.Opponents;
using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Slots.Engine;
using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Game.Bonus.Banners;

/// <summary>Makes the banners that tell who has won a jackpot, each in the highest row that is free.</summary>
public sealed class JackpotNotification : Component {
  private const float RowHeight = 104, TrueNames = .3f;

  /// <summary>The banner in each row; one that has gone leaves its row free.</summary>
  private readonly List<JackpotBanner> m_Positions = [];

  public JackpotBanner _PrefabGrant, _PrefabMajor, _PrefabMinor;

  public SceneObject ShowNotification(NotificationVo.JackpotNotificationVo notification) {
    JackpotDefinition jackpot = JackpotManazer.Instance.GetJackpotDefinition(notification.JackpotID);
    double win = notification.IsInCoins ? notification.WinBase : notification.WinBase * CoinsOfOneBet(jackpot);
    string name = notification.IsExpired ? OponentsHelper.Instance.GetRandomName(TrueNames) : OponentsHelper.Instance.GetPlayerName();
    return CreateNotification(win, name, jackpot._JackpotType);
  }

  /// <summary>On a jackpot machine as its counter has shown it; elsewhere at the highest bet of one that the player may play.</summary>
  private static double CoinsOfOneBet(JackpotDefinition jackpot) {
    var open = LevelScreenView.Instance.CurrentLevelEngine;
    bool isThere = open != null && open.SlotsDefinition._SlotId is SlotDefSizzlingJackpotSmallNew or SlotDefSizzlingJackpotBigNew;
    string machine = isThere ? open!.SlotsDefinition._SlotId
      : ProfileHelper.GetPlayerLevel() < GetDefinition(SlotDefSizzlingJackpotBigNew)!._LevelNeed ? SlotDefSizzlingJackpotSmallNew
      : Randomizer.RandomObject(SlotDefSizzlingJackpotSmallNew, SlotDefSizzlingJackpotBigNew);
    var bets = new JackpotBets(machine);
    long bet = isThere ? bets.ShownAt(jackpot._JackpotType, open!.Bet) : bets[JackpotManazer.TYPE_GRAND];
    return jackpot.GetMultiplier(machine, bet) * bet;
  }

  private SceneObject CreateNotification(double win, string name, int type) {
    var template = type switch { JackpotManazer.TYPE_MINOR => _PrefabMinor, JackpotManazer.TYPE_MAJOR => _PrefabMajor, _ => _PrefabGrant };
    var banner = Layouts.Copy(template, ScreenHolder.Instance.Object);
    banner._NameText.Text = $"{name} won";
    banner._PriceText.Text = StringHelper.FormatCurrency(win, prefix: true);
    int row = m_Positions.FindIndex(shown => shown == null);
    if (row >= 0) m_Positions[row] = banner;
    else m_Positions.Insert(row = m_Positions.Count, banner);
    // Beside the reels, at the edge of the window, which can lie beyond the canvas.
    var canvas = CanvasScalerCustom.Instance;
    banner.Object.At = new(CanvasScalerCustom.DEFAULT_WIDTH / 2 + canvas._DefaultOffsetX / canvas._CanvasScaleX, -RowHeight * row);
    return banner.Object;
  }
}

/// <summary>One banner. It ends with its clip.</summary>
public sealed class JackpotBanner : Component {
  public AnimationBasic _AnimationBasic;
  public Label _PriceText, _NameText;

  protected override void OnCreate() => _AnimationBasic.SIGNAL_ANIMATION_COMPLETED.Add(_ => Object.Destroy());
}
