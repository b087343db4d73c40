using Morvane.Game.App.Device;
using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Tests.Game.App;

public sealed class BetTests : IDisposable {
  private const long Million = 1_000_000;

  private readonly PlayerFixture _player = new();

  public void Dispose() => _player.Dispose();

  [Theory]
  [InlineData(30, 2 * Million, SlotDefDevil, 999_999)]
  [InlineData(30, 2 * Million, SlotDefAngelNew, 2_500_000)]
  [InlineData(30, 2 * Million, SlotDefSizzlingJackpotSmallNew, 1 * Million)]
  [InlineData(30, 2 * Million, SlotDefSocialJunior, 1 * Million)]
  [InlineData(45, 10 * Million, SlotDefDevil, 9_999_999)]
  [InlineData(45, 10 * Million, SlotDefAngelNew, 10 * Million)]
  [InlineData(45, 50_000, SlotDefAphrodite, 1 * Million)]
  [InlineData(60, 30 * Million, SlotDefAngelNew, 25 * Million)]
  [InlineData(60, 30 * Million, SlotDefSizzlingJackpotSmallNew, 10 * Million)]
  [InlineData(60, 30 * Million, SlotDefSocialExpert, 100 * Million)]
  [InlineData(60, 900 * Million, SlotDefBooks, 500 * Million)]
  public void A_machine_opens_with_its_highest_bet_not_above_the_players_and_leaves_his_own(int level, long own, string machine, long opensWith) {
    (_player.Profile.PlayerLevel, _player.Profile.SoftCurrency) = (level, 2_500 * Million);
    ProfileHelper.KeepBet(own);
    Assert.Equal(opensWith, ProfileHelper.GetLastUsedBet(machine));
    Assert.Equal(own, GameModel.Instance.GameState.CurrentSelectedBet);
  }

  [Theory]
  [InlineData(SlotDefBooks, 2 * Million)]
  [InlineData(SlotDefDevil, 999_999)]
  public void After_a_start_the_players_bet_follows_his_coins_whatever_machine_comes_first(string machine, long opensWith) {
    (_player.Profile.PlayerLevel, _player.Profile.SoftCurrency) = (30, 80 * Million);
    Assert.Equal(opensWith, ProfileHelper.GetLastUsedBet(machine));
    Assert.Equal(2 * Million, ProfileHelper.GetLastUsedBet(SlotDefMultiplay));
  }
}
