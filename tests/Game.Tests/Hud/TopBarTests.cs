/*
 * Checks what the top bar shows of the player's level, of his gems and of the piggy bank's hint,
 * in a started game that stands at a machine. xUnit makes a new instance for each test, so the
 * constructor starts a game of its own for it and Dispose ends that game. The tests change the
 * profile or press buttons, let the game run where the bar needs time, and then read the bar's
 * widgets.
 */
using Morvane.Game.App.Currencies;
using Morvane.Game.App.PiggyBank;
using Morvane.Game.Data.Machines;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Slots.Engine;

namespace Morvane.Tests.Game.Hud;

public sealed class TopBarTests : IDisposable {
  private readonly StartedGame _game;

  public TopBarTests() => _game = new StartedGame().ToMachine();

  public void Dispose() => _game.Dispose();

  private static ListaTopScript Bar => ListaTopScript.Instace;

  [Fact]
  public void The_level_bar_shows_a_bet_that_came_while_its_header_was_leaving() {
    // The whole need of level 1 brings the player to level 2, so a tenth of level 2's need must
    // read 10%.
    ProfileHelper.AddExperience(ProfileHelper.GetExperienceNeedForNextLevel(1));
    _game.Run(2);
    ProfileHelper.LastLevelUpInfo.IsLevelUp = false;
    ProfileHelper.AddExperience(0);
    ProfileHelper.AddExperience(ProfileHelper.GetExperienceNeedForNextLevel(2) / 10);
    _game.Run(2);
    Assert.Equal("10%", Bar.LevelBarScrip.ExperienceText.Text);
  }

  [Fact]
  public void A_bar_that_is_made_for_a_player_who_comes_back_shows_his_level() {
    // The tenth is earned before the second bar exists, so that bar can't have heard of the change
    // and has to take it from the profile.
    ProfileHelper.AddExperience(ProfileHelper.GetExperienceNeedForNextLevel(1) / 10);
    var bar = Layouts.Create("Prefabs/ListaTop", ScreenHolder.Instance.Object).Get<ListaTopScript>()!;
    _game.Run(1);
    Assert.Equal("10%", bar.LevelBarScrip.ExperienceText.Text);
  }

  [Fact]
  public void The_gems_panel_opens_only_for_the_bet_buttons_and_shows_the_new_bet() {
    StartedGame.Profile.PlayerLevel = 10;
    ProfileHelper.AddSoftCurrency(1_000_000_000, CurrencyDispatcher.DEFAULT, onlyRealCurrency: false, animationTime: 0);
    // The highest bet at level 10 leaves the minus button a lower one to go to. Setting it from
    // code must leave the panel shut.
    MasterEngine.Ins.Bet = ProfileHelper.GetMaxBetByPlayerLevel(10, SlotsFactory.SlotDefMultiplay);
    Assert.False(Bar.extraCurInfoPanel.Object.Active);

    MasterEngine.Ins.ListaBot.BetMinusButton.Press();
    _game.Run(1);
    Assert.True(Bar.extraCurInfoPanel.Object.Active);
    Assert.InRange(Bar.extraCurInfoPanel.EarnExtraCurProgress.FillAmount, .25f, .99f);
  }

  [Fact]
  public void The_piggys_hint_comes_after_the_offers_and_only_once() {
    StartedGame.Profile.CreditsInPiggyBank = 20 * PiggyBankHelper.GetCreditsInPiggy();
    Assert.False(IsHintedAfterPiggy());
    Bar.ShowOfferHint();
    Assert.True(IsHintedAfterPiggy());
    Assert.False(IsHintedAfterPiggy());

    // Presses the piggy, closes the popup which that opens, and tells whether the hint is visible
    // afterwards.
    static bool IsHintedAfterPiggy() {
      Bar.PigyButton.Press();
      StartedGame.Popup!.Close();
      return Bar.PiggyHint.ActiveInTree;
    }
  }
}
