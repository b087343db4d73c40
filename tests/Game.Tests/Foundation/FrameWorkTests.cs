/*
 * Checks the helpers that run work per frame, in slices or after a delay, and those that measure
 * time. Tests register work, step frames and compare the lines gathered in Heard, where both log
 * lines and reported failures arrive. Several helpers are static or shared, so what a test starts
 * can outlive it unless it is stopped or removed.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Motion;

namespace Morvane.Tests.Game.Foundation;

/// <summary>What is done frame by frame or at its time, also when it fails.</summary>
public sealed class FrameWorkTests : SmallWorld {
  public sealed class Broken : UpdateInEditorCore {
    protected override bool RegisterOnBeforeUpdate => true;
    protected override void OnBeforeUpdate() => throw new InvalidOperationException("broken");
    protected override void OnUpdate() => Log.Debug("on", "");
  }

  [Fact]
  public void Frame_work_that_fails_is_reported_once_and_stops_nothing() {
    Make("<Broken/>");
    World.Update();
    World.Update();
    // In two frames the failing hook is reported once, while OnUpdate of the same component runs
    // in both.
    Assert.Equal(["broken", "on", "on"], Heard.Select(line => line.Trim()));
  }

  public sealed class Early : UpdateInEditorCore {
    protected override bool RegisterOnAfterUpdate => true;
    /// <summary>
    /// Moves OnUpdate into the group that runs ahead of the ordinary updates.
    /// </summary>
    protected override UpdateExecutionOrder OnUpdateExecutionOrder => UpdateExecutionOrder.OnBeforeUpdate;
    protected override void OnUpdate() => Log.Debug(Object.Name, "first");
    protected override void OnAfterUpdate() => Log.Debug(Object.Name, "last");
  }

  [Fact]
  public void Frame_work_keeps_its_groups_and_what_is_enabled_again_comes_last() {
    // Registered before the components exist, yet heard after their OnUpdate, so the group counts
    // for more than the order of registration.
    FastUpdate.AddOnUpdate(() => Log.Debug("then", "others"));
    SceneObject scene = Make("""<Group><Group id="A" is="Early"/><Group id="B" is="Early"/></Group>""");
    scene.DisableChildern();
    // B is switched on before EnableChildern brings back A, so B leads A in the early group and in
    // the late one.
    scene.Find("B").Activate();
    scene.EnableChildern();
    World.Update();
    Assert.Equal("Bfirst,Afirst,thenothers,Blast,Alast", string.Join(',', Heard).Replace(" ", ""));
  }

  [Fact]
  public void A_loop_without_time_takes_a_step_a_frame() {
    var (loops, steps, ends) = (LoopHelper.Instance(), 0, 0);
    Assert.False(loops.TryLoop("long", () => steps++, 4, timeLimitMs: 0, () => ends++));
    loops.FinishLoop("long");
    // With no time allowed, TryLoop can't finish the 4 steps. The numerator stands at 2 after
    // FinishLoop; the frames that follow do the rest, call the end handler once and drop the name,
    // which int.MinValue tells.
    Assert.Equal(2, loops.GetNumerator("long"));
    Frames.Wait(1);
    Assert.Equal((4, 1, int.MinValue), (steps, ends, loops.GetNumerator("long")));
  }

  [Fact]
  public void A_call_that_fails_is_reported_and_the_others_go_on() {
    var calls = new SceneObject("Calls").Add<CallBackManager>();
    calls.AddCallBack(delay: 0, () => Heard.Enqueue("time-out"));
    calls.AddCallBack(delay: 0, () => throw new InvalidOperationException("first"));
    calls.RemoveCallBack(calls.AddCallBack(delay: 0, () => Heard.Enqueue("taken back")));
    FastUpdate.AddOnUpdate(() => throw new InvalidOperationException("second"));
    FastUpdate.AddOnUpdate(() => Heard.Enqueue("effect"));
    World.Update();
    // The lines are sorted, so this checks what was heard and not in which order. The call taken
    // back before the frame is missing.
    Assert.Equal(["effect", "first", "second", "time-out"], Heard.Order());

    // A step that fails during TryLoop itself throws to the caller, and the loop is forgotten.
    Assert.Throws<InvalidOperationException>(() => LoopHelper.Instance().TryLoop("bad", () => throw new InvalidOperationException(), 3, 0));
    Assert.Equal(int.MinValue, LoopHelper.Instance().GetNumerator("bad"));
  }

  [Fact]
  public void Stopwatches_and_time_outs_tell_once() {
    SimpleTimer.CreateTimer("popup");
    TimeoutSingleton.Add(1, () => Log.Debug("due", ""));
    TimeoutSingleton.Remove(TimeoutSingleton.Add(1, () => Log.Debug("taken back", "")));
    Frames.Wait(2.1);
    // Elapsed seconds are rounded up, 2.1 to 3, and an unknown timer gives -1. Nothing is heard
    // although the time-out of 1 second is past, because it fires only when XUpdateFunction is
    // called.
    Assert.Equal((3, -1, 0), (SimpleTimer.GetSecondsElapsed("popup"), SimpleTimer.GetSecondsElapsed("other"), Heard.Count));
    SimpleTimer.DeleteTimer("popup");
    Assert.Equal(-1, SimpleTimer.GetSecondsElapsed("popup"));
    TimeoutSingleton.XUpdateFunction();

    var slow = StopwatchHelper.StartMeasurement("slow", timeLimitMs: 1);
    // The time limit of 1 ms runs in real time, so the test spins until the report comes by
    // itself. Stopping that stopwatch afterwards adds no second line.
    SpinWait.SpinUntil(() => Heard.Count == 2);
    StopwatchHelper.StartMeasurement("quick");
    StopwatchHelper.StopMeasurement(slow);
    StopwatchHelper.StopAllMeasurements();
    Assert.Equal([" due   ", "[TIMEOUT] slow", "[FINISHED] quick"], Heard.Select(line => Regex.Replace(line, @" \(\d+ms\)|\n(?s:.*)", "")));
  }

  [Fact]
  public void The_last_stopwatch_stops_alone_and_names_the_latest_place() {
    var (outer, inner) = (StopwatchHelper.StartMeasurement("outer"), StopwatchHelper.StartMeasurement("inner"));
    Halfway();
    StopwatchHelper.StopLastMeasurement();
    Assert.Equal((true, false), (outer.IsRunning, inner.IsRunning));
    Assert.Matches("(?s)inner.*Halfway", Assert.Single(Heard));
    StopwatchHelper.StopMeasurement(outer);

    // Inlined, this function would have no frame of its own in the call stack, and the report
    // could not name it.
    [MethodImpl(MethodImplOptions.NoInlining | MethodImplOptions.NoOptimization)]
    static void Halfway() => StopwatchHelper.ForceUpdateCallStacks();
  }
}
