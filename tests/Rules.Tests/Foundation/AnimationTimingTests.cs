/*
 * Steps the animation clocks by fixed amounts and compares the values they return, so loops,
 * pauses and callbacks are checked without real time. A running clock is first prepared with
 * OnEnable or SetSettings and then updated once per step; Play does this for TimeControler. The
 * shape of a progress is checked through GetT or GetOverrideTime, which are called here without
 * either.
 */
using Morvane.Game.Foundation.Motion.Progress;

namespace Morvane.Tests.Rules.Foundation;

public class AnimationTimingTests {
  /// <summary>
  /// The spread runs all updates before returning, so callbacks and state can be checked right
  /// after. Rounding to four digits hides the error that float steps add up.
  /// </summary>
  private static List<float> Play(TimeControler time, float step, int updates) {
    time.OnEnable();
    return [.. Enumerable.Range(0, updates).Select(_ => MathF.Round(time.Update(step), 4))];
  }

  private static TimeControler Linear(int loops = -1) => new() { Loops = loops, EaseFunction = TimeControler.EaseFunctions.Linear };

  [Fact]
  public void A_single_loop_ends_once_and_stays_at_its_end() {
    var told = new List<string>();
    var time = Linear(loops: 1);
    time.Action = what => told.Add(what.ToString());
    time.TIMING_COMPETED = () => told.Add("done");

    // The fourth update reaches 1, yet after the fifth only the start has been told; the end
    // callbacks need further updates and keep the order listed below.
    Assert.Equal([.25f, .5f, .75f, 1, 1], Play(time, .25f, 5));
    Assert.Equal(["ProgressStart"], told);
    Assert.Equal(1, time.Update(.25f));
    Assert.Equal(1, time.Update(.25f));
    Assert.Equal(["ProgressStart", "ProcessEnd", "ProgressCompleted", "done"], told);
  }

  [Fact]
  public void Loops_follow_each_other_with_their_pauses() {
    // The overshoot is dropped: .9 + .3 is cut to 1, and the next loop begins at .3, not at .5.
    Assert.Equal([.3f, .6f, .9f, 1, .3f], Play(Linear(loops: 2), .3f, 5));

    var pausing = Linear();
    (pausing.FirstDelay, pausing.Delay) = (.5f, .5f);
    // A pause of .5 swallows one update of .4; the next update ends it and moves a whole step to
    // .4, not just the .3 left over.
    Assert.Equal([0, .4f, .8f, 1, 1, .4f], Play(pausing, .4f, 6));

    var sequence = Linear(loops: 1);
    (sequence.SequenceLoops, sequence.SequenceLoopDelay) = (1, 1);
    // One sequence loop means one repeat, hence two runs. The end value is held through the pause,
    // and a single 0 comes before the second run.
    Assert.Equal([.6f, 1, 1, 1, 0, .6f, 1, 1, 1], Play(sequence, .6f, 9));
    Assert.True(sequence.IsCompleted());
  }

  [Theory]
  [InlineData(.25f, .5f)]
  [InlineData(.75f, .5f)]
  [InlineData(1, 0)]
  public void There_and_back_ends_where_it_began(float t, float expected) {
    // Yoyo reaches its top at half the time, so .25 and .75 both give .5, and 1 is back at 0.
    var time = Linear();
    time.TDimension.YoyoEmulation = true;
    Assert.Equal(expected, time.GetT(t), .0001f);
  }

  [Theory]
  [InlineData(.1f, .2f)]
  [InlineData(.3f, .5f)]
  [InlineData(.4f, .5f)]
  [InlineData(.6f, .7f)]
  public void A_split_progress_waits_between_its_steps(float t, float expected) {
    // Each half of the time moves during its first half and then waits: .3 is held at .5, while .6
    // gives .5 + .1 * 2 = .7.
    var time = Linear();
    (time.TDimension.TSplit, time.TDimension.TSplitPercentDelay) = (2, .5f);
    Assert.Equal(expected, time.GetT(t), .0001f);
  }

  [Fact]
  public void A_movement_completes_after_its_last_pause() {
    int completed = 0;
    var timing = new TimingWrapper { _AnimationType = TimingWrapper.ANIMATION_TYPE.LINEAR, _Repeats = 1, _Delay = .5f, _Duration = .4f };
    timing.COMPLETED_ANIMATION.Add(() => completed++);
    timing.OnEnable();
    Assert.Equal([.25f, .5f, .75f, 1, 1], Enumerable.Range(0, 5).Select(_ => timing.Update(.1f)));
    // The movement takes four updates and its pause of .5 about five more, so after eight nothing
    // may have completed yet.
    for (int i = 0; i < 3; i++) timing.Update(.1f);
    Assert.Equal(0, completed);
    // Five updates leave room for float error around the ninth, and also show that completion is
    // told once only.
    for (int i = 0; i < 5; i++) Assert.Equal(1, timing.Update(.1f));
    Assert.Equal(1, completed);
  }

  [Theory]
  [InlineData(0, 1, .5f, .75f)]
  [InlineData(0, 1, .9f, .15f)]
  [InlineData(1, 0, .5f, .25f)]
  public void A_shifted_value_goes_round_in_its_range(float from, float to, float t, float expected) {
    // The shift wraps at the end of the range: .9 + .25 = 1.15 gives .15. In the reversed range it
    // lowers the value, from .5 to .25.
    var time = Linear();
    (time.TDimension.TRange, time.TDimension.TShift) = (new(from, to), .25f);
    Assert.Equal(expected, time.GetT(t), .0001f);
  }

  [Fact]
  public void No_loop_at_all_is_over_at_once() {
    var (time, old) = (Linear(loops: 0), new ProgressInTimeInterval());
    old.SetSettings(times: 0, firstTimeDelay: 0, delayTime: 0);
    Assert.Equal((0, 0), (Play(time, .5f, 1)[0], old.Update(.5f, .5f)));
    Assert.Equal((true, true, 0), (time.IsLoopingCompleted(), old.IsCompleted(), time.GetTFromFunction()));
  }

  [Fact]
  public void Sequences_are_moved_within_their_run_and_begin_anew() {
    var old = new ProgressIntervalWithSequence();
    old.SetSettings(timesAnimate: 1, delayOnAnimation: 0, firstTimeDelay: 2, repeatAnimationSequence: 0, delayOnAnimationSequence: 0);
    old.SetFirstTimeDelay(.75f);
    old.SetT(.5f);
    Assert.Equal([.5f, .75f], [old.Update(.25f, .25f), old.Update(.25f, .25f)]);
    // The reset must drop the .75 reached above; the next update then stays at 0 even with a
    // second argument of 1.
    old.Reset(resetFirstDelay: true);
    Assert.Equal(0, old.Update(.25f, 1));

    var sequence = new SequenceT();
    sequence.SetSettings(1, 0, 0, repeatAnimationSequence: 1, delayOnAnimationSequence: 1, randomFirstTimeDelay: false, randomDelay: false);
    for (int i = 0; i < 9; i++) sequence.Update(.6f, .6f);
    Assert.Equal((1, false), (sequence.GetT(), sequence.WaitingForSequenceDalay()));
    sequence.Reset(resetFirstDelay: true);
    Assert.Equal((0, true), (sequence.GetT(), sequence.WaitingForSequenceDalay()));
  }

  /// <summary>
  /// OUT_QUINT at .5 is 1 - .5^5 = .96875. DIGITAL still counts .5 itself as on and switches off
  /// just above it.
  /// </summary>
  [Theory]
  [InlineData(TimingWrapper.ANIMATION_TYPE.COS, .5f, 0)]
  [InlineData(TimingWrapper.ANIMATION_TYPE.OUT_QUINT, .5f, .96875f)]
  [InlineData(TimingWrapper.ANIMATION_TYPE.DIGITAL, .5f, 1)]
  [InlineData(TimingWrapper.ANIMATION_TYPE.DIGITAL, .51f, 0)]
  public void Curves_pass_their_points(TimingWrapper.ANIMATION_TYPE curve, float t, float expected) =>
    Assert.Equal(expected, TimingWrapper.GetOverrideTime(t, curve), .0001f);

  [Fact]
  public void A_random_start_that_comes_once_keeps_its_place() {
    var timing = new TimingWrapper { _AnimationType = TimingWrapper.ANIMATION_TYPE.LINEAR, _StartType = TimingWrapper.START_TIME.RANDOM_ONCE };
    timing.OnEnable();
    // An update of 0 reads the place without moving it, so a new draw in the second OnEnable would
    // show as a different value.
    float start = timing.Update(0);
    timing.OnEnable();
    Assert.True(start > 0);
    Assert.Equal(start, timing.Update(0));
  }
}
