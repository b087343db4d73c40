/*
 * A Listener writes down each callback it gets, and stories of input and of changes in the scene
 * are played against it. Steps that concern the scene or a half-finished key are handled in the
 * test; the rest go to Play. The list heard must match word for word, so a callback that is
 * missing, doubled or out of order fails. A second test asks which keys a button answers to.
 */
using Morvane.Engine.Input;

namespace Morvane.Tests.Engine.Input;

public sealed class PressTests : Stage {
  /// <summary>
  /// The markup below names this class as an element, and Get then finds it on the object that was
  /// made.
  /// </summary>
  public sealed class Listener : Pressable {
    public readonly List<string> Heard = [];
    protected override bool AnswersTo(string key) => key == "Enter";
    /// <summary>
    /// One callback serves mouse and keys alike; IsHeldByKey must already be set when it runs for
    /// the record to tell them apart.
    /// </summary>
    protected override void OnPress(Vector2 world) => Heard.Add(IsHeldByKey ? "key" : "press");
    protected override void OnRelease(Vector2 world, bool inside) => Heard.Add(inside ? "release" : "release outside");
    protected override void OnCancel() => Heard.Add("cancel");
    protected override void OnHover(bool over) => Heard.Add(over ? "over" : "out");
  }

  /// <summary>Whatever happens meanwhile, each press ends once.</summary>
  [Theory]
  [InlineData("press, release", "press, release, over")]
  [InlineData("shrink, press, release", "")]   // as a popup that begins to grow
  [InlineData("at 1 1, press, at 300 0, release, at 1 1", "over, press, release outside, out, over")]
  [InlineData("press, at 300 0, cover, at 1 1, release", "press, cancel")]
  [InlineData("press, cover, pass 0.1, uncover, release", "press, cancel, over")]
  [InlineData("press, cover beside, at 300 0, release", "press, release outside")]
  [InlineData("press, hide, pass 0.1, show, release", "press, cancel, over")]
  [InlineData("press, block, pass 0.1, release", "press, cancel")]
  [InlineData("press, destroy, release", "press")]
  [InlineData("press, lose focus, release", "press, cancel, over")]
  [InlineData("press, pass 0.4, press, release", "press, cancel, press, release, over")]   // with another button of the mouse
  [InlineData("at 300 0, key Enter", "key, release")]
  [InlineData("key Enter, pass 0.4, press, release", "key, release, press, release, over")]
  [InlineData("hold Enter, pass 0.4, hold Enter, let Enter go", "key, release")]   // held keys repeat
  [InlineData("hold Enter, let Space go, cover, let Enter go", "key, cancel")]
  [InlineData("hold Enter, lose focus, pass 0.4, key Enter", "key, cancel, over, key, release")]
  [InlineData("block, at 1 1, press, release, key Enter", "")]
  public void A_thing_is_told_what_becomes_of_its_press(string story, string heard) {
    var thing = Make("<Listener size='40 40'/>").Get<Listener>()!;
    SceneObject? cover = null;
    foreach (string step in story.Split(", "))
      switch (step) {
        // Made later, the panel lies above the thing and takes the pointer from it.
        case "cover": cover = Make("<Panel size='100 100'/>"); break;
        case "cover beside": Make("<Panel size='100 100' at='300 0'/>"); break;
        case "uncover": cover!.Active = false; break;
        case "hide": thing.Object.Active = false; break;
        case "show": thing.Object.Active = true; break;
        case "block": Pointer.IsBlocked = true; break;
        case "destroy": thing.Object.Destroy(); break;
        // Play's key step presses and lets go at once, so holding a key needs the two halves sent
        // apart.
        case "hold Enter": Send(InputKind.Key, "Enter"); break;
        case "let Enter go": Send(InputKind.KeyRelease, "Enter"); break;
        case "let Space go": Send(InputKind.KeyRelease, "Space"); break;
        case "lose focus": Send(InputKind.FocusLost); break;
        // At scale zero the thing has no area left that the pointer could meet.
        case "shrink": thing.Object.LocalScale = Vector3.Zero; break;
        default: Play(step); break;
      }
    Assert.Equal(heard, string.Join(", ", thing.Heard));

    static void Send(InputKind kind, string key = "") {
      // Input only waits in a queue until an update handles it, so each step is followed by one.
      Pointer.Enqueue(new(kind, Key: key));
      World.Update();
    }
  }

  [Theory]
  [InlineData("IsMain='yes'", "Enter Space")]
  [InlineData("IsMain='yes' TakesSpace='no'", "Enter")]
  [InlineData("IsMain='yes' Interactable='no'", "")]
  [InlineData("", "")]
  public void Only_a_main_button_answers_to_keys(string attributes, string keys) {
    var button = Make($"<Button size='40 40' pivot='0 -1' {attributes}/>").Get<Button>()!;
    var answered = new List<string>();
    foreach (string key in new[] { "Enter", "Space", "Escape" }) {
      button.Click.AddOnce(() => answered.Add(key));
      Play($"key {key}, pass 0.4");
      // A key that isn't answered leaves its handler behind; a later click would then record that
      // key as well.
      button.Click.RemoveAll();
    }
    Assert.Equal(keys, string.Join(' ', answered));
  }
}
