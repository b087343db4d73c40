using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Data.Machines;

namespace Morvane.Tests.Game.Bonus;

public sealed class JackpotTests : IDisposable {
  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  private static JackpotVO Grand => JackpotManazer.Instance.GetJackpotVO(JackpotManazer.JACKPOT_GRAND)!;

  [Fact]
  public void A_jackpot_grows_while_the_game_is_closed_and_starts_anew_at_its_end() {
    var date = new DateTime(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);
    double value;
    using (var game = new StartedGame(_data.Path, date: date).ToMenu()) {
      value = Grand.CurrentJackpot;
      Assert.InRange(value, 72, 82.1);
      game.Run(100);
      Assert.Equal(value + 100 * 74 / 28_800.0, Grand.CurrentJackpot, .01);
      value = Grand.CurrentJackpot;
    }
    using (new StartedGame(_data.Path, date: date.AddHours(1)).ToMenu()) Assert.Equal(value + 9.25, Grand.CurrentJackpot, .4);
    using (new StartedGame(_data.Path, date: date.AddDays(7)).ToMenu()) Assert.InRange(Grand.CurrentJackpot, 72, 82.1);
  }

  [Fact]
  public void A_clock_that_was_set_wrong_holds_no_jackpot_up() {
    using var game = new StartedGame(_data.Path).ToMenu();
    Grand.UpdateTimeJackpotNew = new(TimeManager.Instance.GetCurrentTime().AddYears(1));
    double value = Grand.CurrentJackpot;
    game.Run(60);
    Assert.True(Grand.CurrentJackpot > value);
  }

  [Fact]
  public void What_it_pays_depends_on_machine_and_bet() {
    using var game = new StartedGame(_data.Path).ToMenu();
    var jackpots = JackpotManazer.Instance;
    long bet = ProfileHelper.GetBetListConfig(SlotsFactory.SlotDefSizzlingJackpotSmallNew)[1];
    Assert.Equal(Grand.CurrentJackpot * 14 * bet,
      jackpots.GetJackpot(JackpotManazer.JACKPOT_GRAND, SlotsFactory.SlotDefSizzlingJackpotSmallNew, bet), 1);
    Assert.Equal(Grand.CurrentJackpot * bet, jackpots.GetJackpot(JackpotManazer.JACKPOT_GRAND, SlotsFactory.SlotDefMultiplay, bet), 1);
    Assert.Equal(0, jackpots.GetJackpot("none", SlotsFactory.SlotDefMultiplay, bet));
  }
}
