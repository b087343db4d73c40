/*
 * Follows a number on its label, set at once by SetNumber or counted over frames by
 * SetNumberWithAnimation. The constructor puts label and helper on one object in a fresh world,
 * and _completed counts the counts that reached their end. Tests let time pass with Wait and read
 * the number, the text or both.
 */
using System.Globalization;
using Morvane.Game.Foundation.Numbers;
using static Morvane.Tests.Game.Fixtures.Frames;

namespace Morvane.Tests.Game.Foundation;

public sealed class TextHelperTests : IDisposable {
  private readonly CultureInfo _culture = CultureInfo.CurrentCulture;
  private readonly TextHelper _amount;
  private readonly Label _label;
  private int _completed;

  public TextHelperTests() {
    // The expected texts have commas between thousands, so the culture is fixed here and put back
    // in Dispose.
    CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
    World.Start(DateTime.UnixEpoch);
    new SceneObject("CallBacks").Add<CallBackManager>();
    var thing = new SceneObject("Amount");
    _label = thing.Add<Label>();
    _amount = thing.Add<TextHelper>();
    _amount.SIGNAL_ANIMATION_TEXT_COMPLETED.Add(() => _completed++);
  }

  public void Dispose() => CultureInfo.CurrentCulture = _culture;

  [Fact]
  public void Amounts_beyond_all_floating_numbers_count_up_exactly() {
    // Doubles near 2^60 lie 256 apart, so a count that went through them could hit neither from
    // nor to.
    const long from = (1L << 60) + 1, to = from + 120_000;
    _amount.SetNumber(from);
    var seen = new List<long>();
    _amount.SetNumberWithAnimation(to, 2, onTickCompleted: () => seen.Add(_amount._currentNumber));
    Wait(1);
    Assert.InRange(_amount._currentNumber, from + 90_000, from + 100_000);   // slower and slower
    Wait(1.1);
    Assert.Equal(to, _amount._currentNumber);
    Assert.Equal(to.ToString("N0"), _label.Text);
    Assert.Equal(1, _completed);
    Assert.Equal(from, seen[0]);
    Assert.Equal(120, seen.Distinct().Count());
    Assert.Equal(seen.Order(), seen);

    _amount.SetNumber(long.MinValue);
    // The way from the least to the greatest long is 2^64 - 1, more than a long can hold. Half of
    // it must still end close to 0.
    _amount.SetNumberWithAnimation(long.MaxValue, .9);
    Wait(.45);
    Assert.InRange(_amount._currentNumber, -(1L << 40), 1L << 40);
  }

  [Fact]
  public void A_count_keeps_to_real_time_while_the_game_is_hurried_or_its_label_hidden() {
    _amount.SetNumberWithAnimation(100, .8, delay: .6);
    Clock.Scale = 5;
    // After .6 s of delay, .4 of .8 s have run, which gives 50; a scale of 5 would have finished
    // the count.
    Wait(1);
    Assert.Equal("50", _label.Text);
    Clock.Scale = 0;
    _amount.Object.Active = false;
    Wait(.6);
    Assert.Equal("100", _label.Text);
    Assert.Equal(1, _completed);
  }

  [Fact]
  public void A_new_number_ends_a_running_count() {
    _amount.SetNumberWithAnimation(100, .5);
    Wait(.25);
    // The first count is at 50 here, and the second starts from there: half of its second later it
    // shows 25. Neither reaches its end, so _completed stays 0.
    _amount.SetNumberWithAnimation(0, 1);
    Wait(.5);
    Assert.Equal("25", _label.Text);
    _amount.SetNumber(7);
    Wait(2);
    Assert.Equal("7", _label.Text);
    Assert.Equal(0, _completed);
  }

  [Fact]
  public void Prefix_suffix_and_the_empty_zero() {
    (_amount._prefix, _amount._suffix) = ("$", " won");
    _amount.SetNumber(-1234567);
    Assert.Equal("$-1,234,567 won", _label.Text);
    _amount._clearZero = true;
    // An empty zero drops prefix and suffix as well, yet its count still reports completion.
    _amount.SetNumberWithAnimation(0, .1);
    Wait(.2);
    Assert.Equal("", _label.Text);
    Assert.Equal(1, _completed);
  }

  [Fact]
  public void A_slow_label_is_rewritten_now_and_then_and_at_the_end() {
    (_amount._OverrideDurationUpdate, _amount._UpdateDuration) = (true, .25f);
    _amount.SetNumberWithAnimation(1_000_000, 2);
    var shown = new HashSet<string>();
    for (int i = 0; i < 130; i++) {
      World.Update();
      shown.Add(_label.Text);
    }
    // Rewriting every .25 s for 2 s gives about 8 texts, with a little room for the first and the
    // last.
    Assert.InRange(shown.Count, 8, 10);
    Assert.Equal("1,000,000", _label.Text);
  }
}
