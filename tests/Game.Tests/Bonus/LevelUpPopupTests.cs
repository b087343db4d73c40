using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.City.Screen;
using Morvane.Game.Data.Machines;
using Morvane.Game.Services.Ads;
using Morvane.Game.Slots.Engine;

namespace Morvane.Tests.Game.Bonus;

/// <summary>The reward for a level is paid once, however its popup ends.</summary>
public sealed class LevelUpPopupTests : IDisposable {
  private const int LosingSpin = 0;

  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  private static LevelUpPopupView? Popup => StartedGame.Popup as LevelUpPopupView;

  private static long Coins => StartedGame.Profile.SoftCurrency;

  /// <summary>Spins until the popup is there; tells the coins and the reward.</summary>
  private static (long Coins, long Reward) LevelUp(StartedGame game) {
    ProfileHelper.AddExperience(ProfileHelper.GetExperienceNeedForNextLevel(1));
    game.Next(LosingSpin);
    game.RunUntil(() => Popup is { IsOpened: true });
    game.Run(1);
    return (Coins, Assert.Single(StartedGame.Profile.Dues).Coins);
  }

  [Fact]
  public void Collected_it_is_paid_at_once_and_the_machine_goes_on() {
    using var game = new StartedGame(_data.Path).ToMachine();
    var (coins, reward) = LevelUp(game);
    Popup!.CloseButton.Press();
    Popup!.DoubleButton.Press();
    Popup!.NavigationBackClicked();
    Assert.Equal(coins + reward, Coins);
    game.RunUntil(() => ScreenHolder.Instance._openedPopups.Count == 0);
    game.RunUntil(() => LevelScreenView.Instance.CurrentLevelEngine!.ListaBot.SpinButtonScript.SpinButton.Interactable);
    Assert.Equal(coins + reward, Coins);
    Assert.Empty(game.Reports);
  }

  [Fact]
  public void Watching_to_the_end_pays_fifty_times_and_stopping_early_changes_nothing() {
    using var game = new StartedGame(_data.Path).ToMachine();
    var (coins, reward) = LevelUp(game);
    Popup!.DoubleButton.Press();
    game.Run(2);
    ScreenHolder.Instance.NavigationBackClicked();
    game.Run(1);
    Assert.Equal(coins, Coins);
    var popup = Popup!;
    popup.DoubleButton.Press();
    game.RunUntil(() => Coins != coins, 20);
    Assert.Equal((coins + 50 * reward, $"{50 * reward:N0}"), (Coins, popup.CreditsText.Text!.Text));
  }

  [Fact]
  public void A_video_that_fails_leaves_the_plain_reward() {
    using var game = new StartedGame(_data.Path).ToMachine();
    LevelUp(game);
    var popup = Popup!;
    popup.DoubleButton.Press();
    AdsService.Instance.FailVideoAction();
    game.Run(.1);
    Assert.Equal((true, false), (popup.CloseButton.Interactable, popup.DoubleButton.Interactable));
  }

  [Theory]
  [InlineData(SlotsFactory.SlotDefBooks), InlineData(SlotsFactory.SlotDefSizzlingJackpotSmallNew)]
  [InlineData(SlotsFactory.SlotDefBooks, SlotsFactory.SlotDefMultiplay, SlotsFactory.SlotDefTigers)]
  public void One_new_machine_opens_at_a_press_and_several_lead_to_the_lobby(params string[] machines) {
    using var game = new StartedGame(_data.Path).ToMachine();
    StartedGame.Profile.PlayerLevel = 100;
    var tiles = machines.Select(id => SlotsFactory.GetDefinitions().Last(row => row.SlotId == id));
    ScreenHolder.Instance.ShowScreen<LevelUpUnlockSlotView>(view => view.SetParams([.. tiles]));
    game.Run(2);
    var popup = (LevelUpUnlockSlotView)StartedGame.Popup!;
    SceneObject row = popup._AlignFormater.Object;
    Assert.Equal(machines.Length, row.Children.Count(icon => icon.ActiveInTree));
    Assert.InRange(popup._AlignFormater.GetTotalWidth() * row.LocalScale.X, 100, row.Size.X + 1);
    List<SceneObject> icons = [.. row.Children.Where(icon => icon.ActiveInTree)];
    foreach (var (left, right) in icons.Zip(icons.Skip(1))) Assert.True(right.At.X - left.At.X >= (left.Size.X + right.Size.X) / 2);
    Assert.Equal(machines.Length == 1 ? "PLAY NOW" : "TO THE LOBBY", popup.TryItText.Text);
    popup.TryItButton.Press();
    game.Run(4);
    var machine = LevelScreenView.Instance.CurrentLevelEngine;
    Assert.Equal((machines is [var one] ? one : null, null), (machine == null ? null : machine.SlotsDefinition.SlotId, StartedGame.Popup));
    Assert.Empty(game.Reports);
  }

  [Fact]
  public void Autoplay_collects_by_itself() {
    using var game = new StartedGame(_data.Path).ToMachine();
    LevelScreenView.Instance.CurrentLevelEngine!.StartAutoSpin();
    ProfileHelper.AddExperience(ProfileHelper.GetExperienceNeedForNextLevel(1));
    game.RunUntil(() => Popup is { IsOpened: true }, 60);
    game.RunUntil(() => StartedGame.Profile.Dues.Count == 0, 9);
  }

  [Fact]
  public void A_machine_of_a_level_that_was_jumped_over_is_announced_and_autoplay_goes_on() {
    using var game = new StartedGame(_data.Path).ToMachine();
    StartedGame.Profile.PlayerLevel = 11;
    ProfileHelper.AddExperience(ProfileHelper.GetExperienceNeedForNextLevel(11) + ProfileHelper.GetExperienceNeedForNextLevel(12));
    MasterEngine.Ins.StartAutoSpin();
    game.RunUntil(() => StartedGame.Popup is LevelUpUnlockSlotView { IsOpened: true }, 60);
    Assert.Equal(13, StartedGame.Profile.PlayerLevel);
    game.RunUntil(() => StartedGame.Popup == null);
    game.RunUntil(() => MasterEngine.Ins.IsSpinning);
  }

  [Fact]
  public void Autoplay_takes_no_more_bet_when_the_popup_leads_to_another_screen() {
    using var game = new StartedGame(_data.Path).ToMachine();
    ProfileHelper.AddExperience(ProfileHelper.GetExperienceNeedForNextLevel(1));
    MasterEngine.Ins.StartAutoSpin();
    game.RunUntil(() => Popup is { IsOpened: true }, 60);
    ScreenHolder.Instance.GoTo<CityBuilderScreenView>();
    game.Run(1);
    Assert.Equal(1, StartedGame.Profile.SlotsStats.Sum(stats => stats.Spins));
  }

  [Fact]
  public void Closing_the_game_loses_nothing() {
    long coins, reward;
    using (var game = new StartedGame(_data.Path).ToMachine()) (coins, reward) = LevelUp(game);
    using (new StartedGame(_data.Path).ToMenu()) Assert.Equal(coins + reward, Coins);
  }
}
