/*
 * Checks small components one at a time in the world that the base class provides. Each test
 * builds its objects by hand or from markup, lets frames pass and compares the state they end in.
 * An effect that is spread over frames shows only after a wait or a World.Update, so these stand
 * between an action and its check. Lines sent to the log are read from Heard in the order they
 * were written.
 */
using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using Morvane.Game.City.Cards;
using Morvane.Game.Effects.Materials;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Foundation.Screens.Controls;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Tests.Game.Foundation;

public sealed class SmallComponentTests : SmallWorld {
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
    // The way back to white begins on an object that is already inactive, so it can't depend on
    // that object's own updates.
    change.Enable(enable: false);
    Frames.Wait(1);
    Assert.Equal(Color.White, image.Color);
  }

  [Fact]
  public void A_count_that_another_one_stops_takes_no_further_step() {
    new SceneObject("Calls").Add<CallBackManager>();
    TextHelper first = new SceneObject("First").Add<TextHelper>(), second = new SceneObject("Second").Add<TextHelper>();
    // The listener runs at .5 s, when second is still on its way to 1000. The wait goes on past
    // the end of that count, so any step left over would overwrite the 7.
    first.SIGNAL_ANIMATION_TEXT_COMPLETED.Add(() => second.SetNumber(7));
    first.SetNumberWithAnimation(10, .5);
    second.SetNumberWithAnimation(1000, 1);
    Frames.Wait(2);
    Assert.Equal(7, second._currentNumber);
  }

  [Fact]
  public void A_slider_lets_go_when_its_press_comes_to_nothing() {
    var slider = new SceneObject("Track") { Size = new(90, 20) }.Add<Slider>();
    slider.Knob = new("Knob", slider.Object);
    Pointer.Enqueue(new(InputKind.Press, Pointer.ToPixel(new(25, 0))));
    World.Update();
    Assert.Equal(8, slider.Value);
    Pointer.IsBlocked = true;
    // This update, made while the pointer is blocked, ends the press. Without it the slider would
    // still be held and the later move to -25 would change the value.
    World.Update();
    Pointer.IsBlocked = false;
    Pointer.Enqueue(new(InputKind.Move, Pointer.ToPixel(new(-25, 0))));
    World.Update();
    Assert.Equal(8, slider.Value);
  }

  [Fact]
  public void The_log_puts_values_into_words() {
    Log.Debug(null);
    Log.Debug(new List<int> { 1, 2 });
    Log.Debug(new { Name = "Joker", Level = 3 });
    // Several values are each set between two spaces and joined: " wins ", then " 5 6" as "  5 6
    // ", then " null ".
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
    // The last line comes from MouseUpDebug and is checked by its beginning only. The two silent
    // calls must add nothing, or SkipLast would drop the wrong line.
    Assert.Equal(["null", " 1 2", "Name = Joker\nLevel = 3\n", " wins   5 6  null ", "['dice',[1,3]]", "1 of 2", "3 left",
      "stuck at 4 (Reel)", "5!"], Heard.SkipLast(1).Select(line => line.Replace(Log.Prefix, "")));
    Assert.StartsWith(" OnMouseUp!  0 ", Heard.Last());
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
    // Three presses for two pages stop at the second page, where NextButton is hidden, while the
    // two switched objects take turns and end on Red.
    for (int press = 0; press < 3; press++) {
      pages.NextButton.Press();
      scene.Get<Button>()!.Press();
    }
    Assert.Equal(["PrevButton", "Pages", "Textik", "Red"], scene.Children.Where(child => child.ActiveInTree).Select(child => child.Name));
    // Both pages are named Pages, so the list of names can't tell which of them is shown.
    Assert.True(pages.Pages[1].Active);

    circle.GenerateSelect();
    // A second call must replace the fields of the first: four are expected, a quarter turn apart
    // at distance 50, not eight.
    circle.GenerateSelect();
    World.Update();
    var fields = scene.Children.Where(child => child.Name.StartsWith("_RefPrefab_"));
    Assert.Equal([(0, 50), (50, 0), (0, -50), (-50, 0)], fields.Select(field => ((int)Math.Round(field.At.X), (int)Math.Round(field.At.Y))));
  }
}
