using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Morvane.Engine.Content;
using Morvane.Engine.Graphics;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.Effects.Materials;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Foundation.Objects;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Screens.Controls;
using Morvane.Game.Foundation.Screens.Lines;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Foundation.Timing;

namespace Morvane.Tests.Game.Foundation;

public sealed class SmallComponentTests : SmallWorld {
  public sealed class Firefly : Component, IIdentificable {
    public int Id { get; set; }
    public int Enablings;

    protected override void OnEnable() => Enablings++;
  }

  public sealed class Fireflies : ComponentPool<Firefly>;

  public sealed class Swarms : PrefabPool<Firefly> {
    protected override void ResetInstance(Firefly insatnce) => insatnce.Enablings = 0;
  }

  [Fact]
  public void Pools_hand_out_what_came_back_and_grow_unseen() {
    SceneObject scene = Make("""
      <Group is="Fireflies Swarms" InitPoolSize="1" PreloadCount="1">
        <Group id="Prefab" template="yes" is="Firefly"/>
        <Group id="EffectsPrefabs[]" template="yes" is="Firefly"/><Group id="EffectsPrefabs[]" template="yes" is="Firefly" scale="3"/>
      </Group>
      """), stage = new("Stage");
    World.Update();
    var (flies, swarms) = (scene.Get<Fireflies>()!, scene.Get<Swarms>()!);
    Firefly fly = flies.Get(stage);
    flies.Release(fly);
    flies.Release(fly);
    Assert.Same(fly, flies.Get(stage));
    Assert.Equal((2, 1), (fly.Enablings, flies.Get(stage).Enablings));
    Assert.EndsWith("Increase pool", Assert.Single(Heard));

    Firefly large = swarms.GetEffect(swarms.EffectsPrefabs[1], stage);
    Assert.Equal((2, 3, true), (large.Id, large.Object.LocalScale.X, large.Object.ActiveInTree));
    swarms.ReleaseInactive(large);
    Assert.NotSame(large, swarms.GetEffect(swarms.EffectsPrefabs[1]));
    World.Update();
    Assert.Same(large, swarms.GetEffect(swarms.EffectsPrefabs[1]));
  }

  [Fact]
  public void A_missing_layout_gives_nothing() {
    Assert.Null(ObjectFactoryGO._getNewObject("Made"));
    Assert.Equal(["resource can not be laoded prefabID:Made"], Heard);
    Make("<Firefly/>");
    Assert.Null(LoadResourcesCache.Instance.LoadAndInit<Firefly>("Made"));
    Assert.Equal(1, new LoadResourcesCache().LoadAndInit<Firefly>("Made")!.Enablings);
  }

  [Theory]
  [InlineData("", 100, "-55 7, 55 7")]
  [InlineData("""_Align="3" """, 100, "0 7, 1 7")]
  [InlineData("""_Align="0" _MarginFormat="yes" _CenterAlign="yes" _ShiftY="2" """, 125, "-95 2, 35 2")]
  public void Rows_have_margins_and_a_line(string settings, float firstRoom, string places) {
    SceneObject row = Make($"""
      <AlignFormater size="300 50" _Space="10" {settings}>
        <Group is="MarginFormater" _Left="5" _Right="20" at="0 7" size="100 10"/><Group at="1 7" size="100 10"/>
      </AlignFormater>
      """);
    Assert.Equal(places, string.Join(", ", row.Children.Select(child => $"{child.At.X} {child.At.Y}")));
    Assert.Equal(firstRoom + 100, row.Get<AlignFormater>()!.GetTotalWidth());
  }

  [Fact]
  public void Borders_cover_only_the_bands_that_there_are() {
    World.ScreenSize = new(1200, 900);
    var canvas = Make("""<CanvasScalerCustom size="960 540" _BlackBorder="yes"/>""").Get<CanvasScalerCustom>()!;
    Assert.Equal(["~Top", "~Bottom"], canvas.Object.Children.Select(band => band.Name));
    SceneObject top = canvas.Object.Children[0];
    Assert.Equal(0, Vector2.Distance(new(600, 450), top.ToWorldPoint(top.Size / 2)), .01f);
    World.ScreenSize = new(1280, 720);
    World.Update();
    Assert.Empty(canvas.Object.Children);
  }

  [Theory]
  [InlineData(nameof(CanvasScalerShiftY), 30)]
  [InlineData(nameof(CanvasScalerAdvanced), 52.5f)]
  public void Items_give_way_to_a_band(string scaler, float lift) {
    World.ScreenSize = new(1280, 960);
    SceneObject made = Make($"""<{scaler} _ShiftYBottom="120"><Group id="_ScrollItems[]"/></{scaler}>""");
    World.ScreenSize = new(1280, 720);
    made.Get<CanvasScalerShiftY>()!.Refresh();
    Assert.Equal((lift, .875f), (made.Children[0].At.Y, made.Children[0].LocalScale.X));
  }

  [Theory]
  [InlineData(320, 20, 9)]
  [InlineData(0, 10, 19)]
  public void Lengths_follow_the_density(float dpi, int pixelsOfTen, int unitsOfTwenty) {
    DPIHelper.Dpi = dpi;
    Assert.Equal((pixelsOfTen, unitsOfTwenty), (DPIHelper.DpToPixel(10), DPIHelper.PixelToDp(20)));
  }

  [Fact]
  public void A_colour_that_is_hidden_while_it_fades_goes_back() {
    var dark = new SceneObject("Dark").Add<ChangeColorSo>();
    dark.Settings.DesiredColor = Color.Black;
    SceneObject symbol = Make("""<Image is="ChangeColor"/>""");
    var (change, image) = (symbol.Get<ChangeColor>()!, symbol.Get<Image>()!);
    change.SetConfig(dark);
    Frames.Wait(.05);
    Assert.NotEqual(Color.White, image.Color);
    symbol.Active = false;
    change.Enable(enable: false);
    Frames.Wait(1);
    Assert.Equal(Color.White, image.Color);
  }

  [Fact]
  public void A_count_that_another_one_stops_takes_no_further_step() {
    new SceneObject("Calls").Add<CallBackManager>();
    TextHelper first = new SceneObject("First").Add<TextHelper>(), second = new SceneObject("Second").Add<TextHelper>();
    first.SIGNAL_ANIMATION_TEXT_COMPLETED.Add(() => second.SetNumber(7));
    first.SetNumberWithAnimation(10, .5);
    second.SetNumberWithAnimation(1000, 1);
    Frames.Wait(2);
    Assert.Equal(7, second._currentNumber);
  }

  [Fact]
  public void A_loop_without_time_takes_a_step_a_frame() {
    var (loops, steps, ends) = (LoopHelper.Instance(), 0, 0);
    Assert.False(loops.TryLoop("long", () => steps++, 4, timeLimitMs: 0, () => ends++));
    loops.FinishLoop("long");
    Assert.Equal(2, loops.GetNumerator("long"));
    Frames.Wait(1);
    Assert.Equal((4, 1, int.MinValue), (steps, ends, loops.GetNumerator("long")));
  }

  [Fact]
  public void Stopwatches_and_time_outs_tell_once() {
    SimpleTimer.CreateTimer("popup");
    TimeoutSingleton.Add(1, () => Log.Debug("due", ""));
    TimeoutSingleton.Remove(TimeoutSingleton.Add(1, () => Log.Debug("taken back", "")));
    Frames.Wait(2.1);
    Assert.Equal((3, -1, 0), (SimpleTimer.GetSecondsElapsed("popup"), SimpleTimer.GetSecondsElapsed("other"), Heard.Count));
    SimpleTimer.DeleteTimer("popup");
    Assert.Equal(-1, SimpleTimer.GetSecondsElapsed("popup"));
    TimeoutSingleton.XUpdateFunction();

    var slow = StopwatchHelper.StartMeasurement("slow", timeLimitMs: 1);
    SpinWait.SpinUntil(() => Heard.Count == 2);
    StopwatchHelper.StartMeasurement("quick");
    StopwatchHelper.StopMeasurement(slow);
    StopwatchHelper.StopAllMeasurements();
    Assert.Equal([" due   ", "[TIMEOUT] slow", "[FINISHED] quick"], Heard.Select(line => Regex.Replace(line, @" \(\d+ms\)|\n(?s:.*)", "")));
  }

  [Fact]
  public void The_log_puts_values_into_words() {
    Log.Debug(null);
    Log.Debug(new List<int> { 1, 2 });
    Log.Debug(new { Name = "Joker", Level = 3 });
    Log.Debug("wins", new[] { 5, 6 }, default(object));
    Log.DebugAdvanced("dice", new List<int> { 1, 3 });
    Log.Warning("{0} of {1}", 1, 2);
    Log.Info("{0} left", 3);
    Log.Error(new SceneObject("Reel"), "stuck at {0}", 4);
    Log.Error("{0}!", 5);
    new SceneObject("Key").Add<SaveMouseDown>().MouseUpDebug();
    Assert.Equal((true, false), (Log.IsDictionary(new Dictionary<int, int>()), Log.IsDictionary(new List<int>())));
    Log.ENABLED = Log.WarningEnabled = false;
    Log.Debug("silent");
    Log.Warning("silent");
    Assert.Equal(["null", " 1 2", "Name = Joker\nLevel = 3\n", " wins   5 6  null ", "['dice',[1,3]]", "1 of 2", "3 left",
      "stuck at 4 (Reel)", "5!"], Heard.SkipLast(1).Select(line => line.Replace(Log.Prefix, "")));
    Assert.StartsWith(" OnMouseUp!  0 ", Heard.Last());
  }

  [ScreenViewPath("Made")]
  public sealed class Note : ScreenView;

  [ScreenViewPath("Hall")]
  public sealed class Hall : ScreenView;

  [Fact]
  public void A_damaged_popup_changes_nothing_and_a_light_one_hides_nothing() {
    var screens = new SceneObject("Screens").Add<ScreenHolder>();
    File.WriteAllText(ContentFolder.Path("layouts/Hall.xml"), "<Hall/>");
    File.WriteAllText(ContentFolder.Path("layouts/Made.xml"), "<Note><Gro");
    Layouts.Reload();
    screens.AddCustomScreenItem<Hall>();
    screens.AddCustomScreenItem<Note>(createNow: false, isPopup: true, hideScreensUnder: false);
    screens.ShowScreen<Hall>();
    screens.ShowScreen<Note>();
    Assert.Empty(screens._openedPopups);
    Assert.Contains("Made.xml", Assert.Single(Heard));

    Make("<Note/>").Destroy();
    int closings = 0;
    screens.ShowScreen<Note>(note => note.SignalFadeOutComplete.Add(() => closings++));
    Assert.Equal(2, World.FindAll<ScreenView>().Count);
    screens.CloseLastPopup();
    screens.ShowScreen<Note>();
    screens.DestroyScreen<Note>();
    Assert.Equal((1, 0, null), (closings, screens._openedPopups.Count, screens.GetScreenById<Note>()));
  }

  [Theory, InlineData(true), InlineData(false)]
  public void A_popup_that_is_closed_before_it_is_seen_never_comes(bool waitsUnderCover) {
    var screens = new SceneObject("Screens").Add<CallBackManager>().Object.Add<ScreenHolder>();
    Make("<Note/>").Destroy();
    screens.AddCustomScreenItem<Note>(initPreloader: waitsUnderCover, isPopup: true);
    screens.ShowScreen<Note>(waitsUnderCover ? null : note => note.Close());
    screens.CloseAllPopups();
    Frames.Wait(.2);
    Assert.Empty(World.FindAll<ScreenView>());
    screens.ShowScreen<Note>();
    Frames.Wait(.2);
    Assert.Single(World.FindAll<ScreenView>());
    Assert.Equal("Made", ScreenHolder.GetPathId<Note>());
  }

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
    Assert.Equal(["broken", "on", "on"], Heard.Select(line => line.Trim()));
  }

  public sealed class Early : UpdateInEditorCore {
    protected override bool RegisterOnAfterUpdate => true;
    protected override UpdateExecutionOrder OnUpdateExecutionOrder => UpdateExecutionOrder.OnBeforeUpdate;
    protected override void OnUpdate() => Log.Debug(Object.Name, "first");
    protected override void OnAfterUpdate() => Log.Debug(Object.Name, "last");
  }

  [Fact]
  public void Frame_work_keeps_its_groups_and_what_is_enabled_again_comes_last() {
    FastUpdate.AddOnUpdate(() => Log.Debug("then", "others"));
    SceneObject scene = Make("""<Group><Group id="A" is="Early"/><Group id="B" is="Early"/></Group>""");
    scene.DisableChildern();
    scene.Find("B").Activate();
    scene.EnableChildern();
    World.Update();
    Assert.Equal("Bfirst,Afirst,thenothers,Blast,Alast", string.Join(',', Heard).Replace(" ", ""));
  }

  [Fact]
  public void What_is_no_record_is_neither_taken_apart_nor_built() {
    Assert.Null(ReflectionSerializer.Serialize((Action)World.Update));
    Assert.Null(ReflectionSerializer.Deserialize<string>("no node"));
    Assert.Equal(["BINARY-SERIALIZATION: Unkown serialization type", "BINARY-DESERIALIZATION: Unkown serialization type"], Heard);
  }

  [Fact]
  public void Pages_switches_and_wheels_count_in_their_order() {
    SceneObject scene = Make("""
      <Group is="PageBrowser ClickSwitchSceneObject CircleGenerator Button" _Total="4" Objects="#Red #Blue">
        <Button id="PrevButton"/><Button id="NextButton"/><Group id="Pages[]"/><Group id="Pages[]"/><Text id="Textik"/>
        <Group id="Red" active="no"/><Group id="Blue" active="no"/><Text id="_RefPrefab[]" template="yes"/>
      </Group>
      """);
    World.Update();
    var (pages, circle) = (scene.Get<PageBrowser>()!, scene.Get<CircleGenerator>()!);
    for (int press = 0; press < 3; press++) {
      pages.NextButton.Press();
      scene.Get<Button>()!.Press();
    }
    Assert.Equal(["PrevButton", "Pages", "Textik", "Red"], scene.Children.Where(child => child.ActiveInTree).Select(child => child.Name));
    Assert.True(pages.Pages[1].Active);

    circle.GenerateSelect();
    circle.GenerateSelect();
    World.Update();
    var fields = scene.Children.Where(child => child.Name.StartsWith("_RefPrefab_"));
    Assert.Equal([(0, 50), (50, 0), (0, -50), (-50, 0)], fields.Select(field => ((int)Math.Round(field.At.X), (int)Math.Round(field.At.Y))));
  }

  [Fact]
  public void Components_are_copied_and_found_all_through_their_tree() {
    SceneObject scene = Make("""<Group is="Firefly"><Group id="B" is="Firefly" Id="2"/><Group id="A" is="Firefly" Id="1"/></Group>""");
    var (top, second) = (scene.Get<Firefly>()!, scene.Children[0].Get<Firefly>()!);
    Assert.Equal([0, 2, 1, 0], scene.GetComponentsWithChildren<Firefly>(includeInactive: false).Select(fly => fly.Id));
    Assert.Equal([0, 0, 2, 1, 0, 0], second.Object.GetComponentsInHierarchy<Firefly>(includeInactive: false).Select(fly => fly.Id));
    Assert.Equal(["A", "B"], ComponentExtensions.FindSceneObjectsWithComponent<Firefly>().Take(2).Select(thing => thing.Name));

    Assert.Null(scene.Add<Early>().GetCopyOf(second));
    Assert.Same(top, top.GetCopyOf(second));
    Assert.Equal((2, scene), (top.Id, top.Object));
    second.DestroySave();
    World.Update();
    second.DestroySave();
    Assert.Null(scene.Children[0].Get<Firefly>());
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
    Assert.Equal(["effect", "first", "second", "time-out"], Heard.Order());

    Assert.Throws<InvalidOperationException>(() => LoopHelper.Instance().TryLoop("bad", () => throw new InvalidOperationException(), 3, 0));
    Assert.Equal(int.MinValue, LoopHelper.Instance().GetNumerator("bad"));
  }

  [Fact]
  public void The_last_stopwatch_stops_alone_and_names_the_latest_place() {
    var (outer, inner) = (StopwatchHelper.StartMeasurement("outer"), StopwatchHelper.StartMeasurement("inner"));
    Halfway();
    StopwatchHelper.StopLastMeasurement();
    Assert.Equal((true, false), (outer.IsRunning, inner.IsRunning));
    Assert.Matches("(?s)inner.*Halfway", Assert.Single(Heard));
    StopwatchHelper.StopMeasurement(outer);

    [MethodImpl(MethodImplOptions.NoInlining | MethodImplOptions.NoOptimization)]
    static void Halfway() => StopwatchHelper.ForceUpdateCallStacks();
  }
}
