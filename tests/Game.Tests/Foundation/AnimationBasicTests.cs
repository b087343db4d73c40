using Morvane.Engine.Motion;
using Morvane.Game.Foundation.Motion;
using static Morvane.Tests.Game.Fixtures.Frames;

namespace Morvane.Tests.Game.Foundation;

public sealed class AnimationBasicTests : SmallWorld {
  public AnimationBasicTests() {
    Write("clips/lid.xml", """
      <clip length="2">
        <track of="Lid" at="0 0 0, 1 10 20" active="0 yes, 1.5 no"/>
        <track of="Lid" turn="0 0, .5 90" delay=".25"/>
        <event at=".5" string="creak"/>
        <track opacity="0 1, 2 0"/>
      </clip>
      """);
  }

  [Fact]
  public void A_loop_tells_its_events_in_each_round_and_its_end_only_when_it_is_stopped() {
    var chest = new SceneObject("Chest");
    _ = new SceneObject("Lid", chest);
    var told = new List<string>();
    chest.Add<AnimationEventTrigger>()._StringCallback.Add(told.Add);
    var clips = (AnimationBasic)chest.Add(new AnimationBasic { Animations = [Clip.Get("lid")], _WrapMode = AnimationBasic.WrapMode.Loop });
    clips.SIGNAL_ANIMATION_COMPLETED.Add(_ => told.Add("end"));
    Wait(3);
    clips.PauseCurrentAnimation();
    Wait(3);
    clips.ContinueCurrentAnimation();
    clips.StopCurrentAnimation();
    Wait(3);
    Assert.Equal(["creak", "creak", "end"], told);
    Assert.Equal(0, chest.Opacity);
  }

  [Fact]
  public void A_clip_moves_its_objects_and_tells_of_its_end() {
    var box = new SceneObject("Box");
    var lid = new SceneObject("Lid", box);
    var player =
      box.Add(new AnimationBasic { Animations = [Clip.Get("lid")], _AutoPlayIntex = AnimationBasic.AutoPlayIndex.None }) as AnimationBasic;
    int ended = 0;
    player!.SIGNAL_ANIMATION_COMPLETED.Add(_ => ended++);
    player.PlayOnIndex(5);
    player.PlayOnIndex(0);

    Wait(.5);
    Assert.Equal((45, new Vector2(5, 10), .75f), (MathF.Round(lid.LocalTurn, 2), Vector2.Round(lid.At), MathF.Round(box.Opacity, 2)));
    box.Active = false;
    Wait(1);
    box.Active = true;
    Wait(.5);
    Assert.Equal(90, lid.LocalTurn, .01f);
    Wait(1.1);
    Assert.False(lid.Active);
    Assert.Equal(1, ended);

    player._WrapMode = AnimationBasic.WrapMode.PingPong;
    player.PlayOnIndex(0);
    Wait(3.5);
    Assert.Equal(45, lid.LocalTurn, .5f);
    Assert.Equal(1, ended);
  }

  [Fact]
  public void Clips_are_played_by_their_place_and_pass_on_every_kind_of_event() {
    File.WriteAllText(ContentFolder.Path("clips/cues.xml"),
      """<clip length="1"><event at=".1" int="3"/><event at=".2" float=".5"/><event at=".3"/></clip>""");
    var (stage, told) = (new SceneObject("Stage"), new List<object>());
    var trigger = stage.Add<AnimationEventTrigger>();
    trigger._IntCallback.Add(value => told.Add(value));
    trigger._FloatCallback.Add(value => told.Add(value));
    trigger._AnEventCallback.Add(_ => told.Add("plain"));
    var clips = new AnimationBasic { Animations = [Clip.Get("cues")], _AutoPlayIntex = AnimationBasic.AutoPlayIndex.IndexOnce };
    stage.Add(clips);
    (Action Ask, bool Plays)[] askings = [
      (() => { }, true), (clips.PlayOnIndexByType, false), (() => AnimationHelper.PlayOnIndex(clips, 1), false),
      (() => AnimationHelper.PlayOnIndex(clips, 0), true), (clips.PlayOnIndex, true), (clips.DebugAnimation, true),
      (clips.ResetOnceSetttings + (Action)clips.PlayOnIndexByType, true),
    ];
    foreach (var (ask, plays) in askings) {
      ask();
      Wait(1.1);
      Assert.Equal(plays ? [3, .5f, "plain"] : [], told);
      told.Clear();
    }
  }
}
