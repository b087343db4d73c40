/*
 * Drives a bare JackpotWheel inside a running game and checks where its body stops, how long that
 * takes and what _SIGNAL_COMPLETED tells. SpinTo leaves a single field to draw, so the result is
 * certain. The constructor listens before any spin, and _told gathers the signals of the whole
 * test.
 */
using Morvane.Engine.Motion;
using Morvane.Game.Wheels.Turning;

namespace Morvane.Tests.Game.Wheels;

public sealed class WheelEngineTests : IDisposable {
  private readonly StartedGame _game;
  private readonly JackpotWheel _wheel;
  private readonly List<int> _told = [];

  public WheelEngineTests() {
    _game = new StartedGame().ToMenu();
    _wheel = new SceneObject("Wheel").Add<JackpotWheel>();
    _wheel.BodyWheel = _wheel.Object;
    // A signal that comes while the wheel still turns is noted as -1, which fails the comparison
    // with _Ids.
    _wheel._SIGNAL_COMPLETED.Add(id => _told.Add(_wheel.IsSpining() ? -1 : id));
  }

  public void Dispose() => _game.Dispose();

  private void SpinTo(int id) {
    _wheel._DefitionList = [new(id, probability: 1, baseCreditsMultiplicator: 1, freeSpin: 0, jackpotId: null)];
    _wheel.Spin();
  }

  [Theory, InlineData(false), InlineData(true)]
  public void Each_field_that_is_drawn_comes_to_stand_under_the_pointer_and_is_told_once(bool hurried) {
    _wheel.SetSettings(Enumerable.Range(1, 24).Reverse(), timesRotation: 6, .015f, Eases.OutQuint);
    _wheel.ShiftCount = _wheel.CheckMinimalSpeedWheel = true;
    foreach (int id in _wheel._Ids) {
      SpinTo(id);
      // Field 24 is hurried after 2.4 seconds and field 1 after .1, so Hurry meets the spin at
      // many stages.
      _game.Run(.1 * id);
      if (hurried) _wheel.Hurry();
      _game.RunUntil(() => !_wheel.IsSpining(), hurried ? 3 : 34);
      Assert.Equal(id, _wheel.IdUnderPointer);
    }
    _game.Run(40);
    Assert.Equal(_wheel._Ids, _told);
  }

  [Fact]
  public void The_fourth_field_takes_six_turns_and_three_fields_with_the_clock_also_in_a_second_spin() {
    for (int spin = 0; spin < 2; spin++) {
      double start = Clock.Now;
      SpinTo(8);
      _game.RunUntil(() => !_wheel.IsSpining());
      // Six turns of 360 degrees and three fields of 36 make 2268; a second spin must end at the
      // same angle, not add to it.
      Assert.Equal(-2268, _wheel.BodyWheel.LocalTurn, tolerance: .01);
      Assert.Equal(.35 + 5.67, Clock.Now - start, tolerance: .02);
    }
  }

  [Fact]
  public void A_plain_wheel_draws_its_ten_fields_alike() {
    var wheel = new SceneObject("Plain").Add<WheelEngine>();
    var drawn = Enumerable.Range(0, 5000).CountBy(_ => wheel.GetRandomId()).ToDictionary();
    Assert.Equal(wheel._Ids.Order(), drawn.Keys.Order());
    // 5000 draws over ten fields give about 500 each.
    Assert.All(drawn.Values, count => Assert.InRange(count, 400, 600));
  }

  [Fact]
  public void A_field_that_is_not_on_the_wheel_is_not_told() {
    SpinTo(11);
    _game.RunUntil(() => !_wheel.IsSpining());
    Assert.Empty(_told);
  }
}
