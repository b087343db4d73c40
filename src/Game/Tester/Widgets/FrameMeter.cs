using System.Diagnostics;
using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Tester.Widgets;

/// <summary>On a label: how long the updates of the last second were apart, what the effects took of that, and the memory in use.</summary>
public sealed class FrameMeter : UpdateInEditorCore {
  private const int Updates = 60;

  private long _began;
  private double _longest, _effects;
  private int _count;

  protected override bool RegisterOnBeforeUpdate => true;
  protected override bool RegisterOnUpdate => false;
  protected override bool RegisterOnAfterUpdate => true;

  private double SinceBegan => Stopwatch.GetElapsedTime(_began).TotalMilliseconds;

  protected override void OnEnable() {
    base.OnEnable();
    (_began, _count) = (Stopwatch.GetTimestamp(), 0);
  }

  protected internal override void OnBeforeUpdate() => (_longest, _began) = (Math.Max(_longest, SinceBegan), Stopwatch.GetTimestamp());

  protected internal override void OnAfterUpdate() {
    _effects = Math.Max(_effects, SinceBegan);
    if (_count++ % Updates != 0) return;
    Get<Label>()!.Text = $"longest frame {_longest:0} ms  ·  effects {_effects:0.0} ms  ·  {Environment.WorkingSet >> 20} MB";
    _longest = _effects = 0;
  }
}
