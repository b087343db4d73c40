/*
 * Checks who is told when a signal is dispatched, above all when the listeners change or fail
 * during the telling. The listeners write into _heard, whose order is the order of the calls.
 * xUnit makes a new instance for each test, so the list starts empty.
 */
using Morvane.Engine;
using Morvane.Engine.Signals;

namespace Morvane.Tests.Engine;

public sealed class SignalTests {
  private readonly List<string> _heard = [];

  [Fact]
  public void Who_leaves_while_a_signal_is_told_hears_nothing_more_and_who_comes_waits_for_the_next() {
    var bell = new Signal<int>();
    // A named function can be removed again, since two delegates to the same method and target are
    // equal.
    void Leaver(int ring) => _heard.Add($"leaver {ring}");
    void Comer(int ring) => _heard.Add($"comer {ring}");
    bell.Add(ring => {
      _heard.Add($"host {ring}");
      bell.Remove(Leaver);
      bell.Add(Comer);
    });
    bell.Add(Leaver);
    bell.Add(ring => _heard.Add($"guest {ring}"));
    bell.Dispatch(1);
    bell.Dispatch(2);
    // The host adds the comer again in the second ring, yet he is told once.
    Assert.Equal(["host 1", "guest 1", "host 2", "guest 2", "comer 2"], _heard);
  }

  [Fact]
  public void Who_listens_once_isn_t_told_again_by_what_he_does_himself() {
    var bell = new Signal();
    bell.AddOnce(() => {
      _heard.Add("once");
      // The bound ends the recursion should the listener still be there; the test then fails
      // instead of running on forever.
      if (_heard.Count < 3) bell.Dispatch();
    });
    bell.Dispatch();
    Assert.Equal(["once"], _heard);
  }

  [Fact]
  public void Each_value_reaches_its_place() {
    var two = new Signal<int, string>();
    var three = new Signal<int, string, int>();
    two.Add((a, b) => _heard.Add($"{a}{b}"));
    three.Add((a, b, c) => _heard.Add($"{a}{b}{c}"));
    two.Dispatch(1, "b");
    three.Dispatch(1, "b", 3);
    Assert.Equal(["1b", "1b3"], _heard);
  }

  [Fact]
  public void A_listener_is_there_once_and_one_that_fails_stops_no_other() {
    var bell = new Signal<string, string, string, string>();
    void Guest(string a, string b, string c, string d) => _heard.Add(a + b + c + d);
    bell.Add((_, _, _, _) => throw new InvalidOperationException("deaf"));
    bell.Add(Guest);
    bell.Add(Guest);
    bell.AddOnce(Guest);
    Faults.Sink = (error, _) => _heard.Add(error.Message);
    bell.Dispatch("a", "b", "c", "d");
    Faults.Sink = null;
    // The error goes to the sink, and the guest, added three times, is told once.
    Assert.Equal(["deaf", "abcd"], _heard);
  }
}
