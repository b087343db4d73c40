/*
 * Checks which bet a slot machine opens with, by way of ProfileHelper.GetLastUsedBet. There are
 * two situations: the player has chosen a bet, kept with KeepBet, or the game has just started and
 * the bet is derived from his coins. PlayerFixture supplies the profile, whose level and coins the
 * tests set before they ask.
 */
using Morvane.Game.App.Device;
using Morvane.Game.Data.Machines;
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
    // Asking for a machine's bet must not change the bet kept here. The machine may even open
    // higher: with 50,000 kept, Aphrodite opens with 1,000,000.
    ProfileHelper.KeepBet(own);
    Assert.Equal(opensWith, ProfileHelper.GetLastUsedBet(machine));
    Assert.Equal(own, GameModel.Instance.GameState.CurrentSelectedBet);
  }

  [Theory]
  [InlineData(30, 80 * Million, SlotDefBooks, 2 * Million, SlotDefMultiplay, 2 * Million)]
  [InlineData(30, 80 * Million, SlotDefDevil, 999_999, SlotDefMultiplay, 2 * Million)]
  [InlineData(200, 10 * Million, SlotDefAphrodite, 1 * Million, SlotDefMultiplay, 10 * Million)]
  [InlineData(200, 10 * Million, SlotDefMultiplay, 10 * Million, SlotDefAphrodite, 1 * Million)]
  public void After_a_start_the_bet_follows_the_coins(int level, long coins, string first, long opensWith, string second, long thenWith) {
    (_player.Profile.PlayerLevel, _player.Profile.SoftCurrency) = (level, coins);
    // No bet is kept here, so the coins decide: 80,000,000 / 40 = 2,000,000. Devil opens with
    // 999,999, yet Multiplay after it gets the full 2,000,000, so the first machine's limit
    // doesn't carry over.
    Assert.Equal((opensWith, thenWith), (ProfileHelper.GetLastUsedBet(first), ProfileHelper.GetLastUsedBet(second)));
  }

  [Fact]
  public void The_first_machine_after_a_start_opens_with_its_bet_that_is_nearest_to_a_fortieth_of_the_coins() {
    // Covers each machine at levels 1 to 500 with eleven amounts, from 1000 coins upwards in steps
    // of seven times.
    foreach (SlotsDefinition machine in GetDefinitions())
      for (int level = 1; level <= 500; level++)
        for (long coins = 1000; coins < 1_000_000 * Million; coins *= 7) {
          (_player.Profile.PlayerLevel, _player.Profile.SoftCurrency) = (level, coins);
          // Raised again for each case, so that each counts as the first machine after a start and
          // isn't decided by the bet of the case before.
          GameModel.Instance.GameState.CanAutoSetbetOnStart = true;
          long bet = ProfileHelper.GetLastUsedBet(machine._SlotId);
          List<long> open = ProfileHelper.GetAcutalBetListWithoutSuperBet(level, machine._SlotId);
          // Compares 40 times the bet with the coins instead of dividing, which avoids rounding.
          // Of two bets equally near, either passes.
          Assert.True(open.Contains(bet) && !open.Exists(other => Math.Abs(40 * other - coins) < Math.Abs(40 * bet - coins)),
            $"{machine._SlotId} at level {level} with {coins} coins: {bet}");
        }
  }
}
