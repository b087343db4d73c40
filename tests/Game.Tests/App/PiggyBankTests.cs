/*
 * Places bets through ProfileHelper and follows their share into the piggy bank held in the
 * profile. A full bank falls asleep behind a timer; when that expires, the bank moves up a level
 * with a higher cap. Breaking it pays its coins into the balance.
 */
using Morvane.Game.App.Currencies;
using Morvane.Game.App.PiggyBank;

namespace Morvane.Tests.Game.App;

public sealed class PiggyBankTests : IDisposable {
  /// <summary>
  /// The floor and the cap of the first bank; the cap is 20 times the floor.
  /// </summary>
  private const long Least = 2_500_000, Full = 50_000_000;

  private readonly PlayerFixture _player = new();

  public void Dispose() => _player.Dispose();

  private static bool Sleeps => TimeManager.Instance.IsRunning(PiggyBankHelper.PIGGY_LEVEL_UP_TIMER_ID);

  /// <summary>
  /// The source SLOT_SPIN is what makes the spending a bet. The same loss under DEFAULT leaves the
  /// bank alone, as the next test shows.
  /// </summary>
  private static void Bet(long coins) =>
    ProfileHelper.AddSoftCurrency(-coins, CurrencyDispatcher.SLOT_SPIN, onlyRealCurrency: false, animationTime: 0);

  /// <summary>
  /// An empty bank is first lifted to the floor and then takes 75% of the 10,000. Halfway between
  /// floor and cap it takes 42.5%, and just below the cap it stops at the cap.
  /// </summary>
  [Theory]
  [InlineData(0, Least + 7_500)]
  [InlineData(26_250_000, 26_250_000 + 4_250)]
  [InlineData(49_999_000, Full)]
  public void It_takes_a_smaller_share_the_more_it_holds(long held, long after) {
    _player.Profile.CreditsInPiggyBank = held;
    ProfileHelper.AddSoftCurrency(-10_000, CurrencyDispatcher.DEFAULT, onlyRealCurrency: false, animationTime: 0);
    Assert.Equal(held, _player.Profile.CreditsInPiggyBank);
    Bet(10_000);
    Assert.Equal(after, _player.Profile.CreditsInPiggyBank);
    Assert.Equal(after == Full, Sleeps);
    Assert.Equal(after == Full, PiggyBankHelper._isWaitingToShowOffer);
  }

  [Fact]
  public void It_sleeps_only_when_full_and_wakes_up_with_more_room() {
    Bet(0);
    Assert.False(Sleeps);

    _player.Profile.CreditsInPiggyBank = Full;
    Bet(0);
    Assert.True(Sleeps);
    // Stands for the end of the sleep. The cap then counts in units of the floor: 30 times
    // 2,500,000 is 75,000,000, so the 50,000,000 kept no longer fill it.
    TimeManager.Instance.SetExpiredIfRunning(PiggyBankHelper.PIGGY_LEVEL_UP_TIMER_ID);
    Assert.Equal((2, 30), (PiggyBankHelper.GetCurrentPiggyDefinition().PiggyLevel, PiggyBankHelper.GetCurrentPiggyDefinition().CapCredits));
    Assert.False(PiggyBankHelper.IsPiggyBankFull());
    Assert.Equal(Full, PiggyBankHelper.GetCreditsInPiggy());

    // A new level of the player makes room too.
    _player.Profile.CreditsInPiggyBank = 30 * Least;
    Bet(0);
    Assert.True(Sleeps);
    _player.Profile.PlayerLevel = 100;
    Bet(10_000);
    Assert.False(Sleeps);
  }

  [Fact]
  public void Its_coins_are_paid_once() {
    Bet(10_000);
    long held = PiggyBankHelper.GetCreditsInPiggy(), before = _player.Profile.SoftCurrency;
    // Whoever saves the profile at the first news of the coins must not find them in the bank as well.
    long heldWhenPaid = held;
    ProfileHelper.SIGNAL_USER_PROFILE_CHANGED.Add(() => heldWhenPaid = Math.Min(heldWhenPaid, _player.Profile.CreditsInPiggyBank));
    PiggyBankHelper.BreakPiggy(held);
    Assert.Equal(0, heldWhenPaid);
    Assert.Equal(before + held, _player.Profile.SoftCurrency);
    // An emptied bank shows the floor again, not 0.
    Assert.Equal(Least, PiggyBankHelper.GetCreditsInPiggy());
  }
}
