/*
 * Plays short stories of pointer, key and state changes against a button and checks what it
 * reports and how it looks afterwards. Each story is a comma-separated list: the test handles
 * changes to the button itself, and Play takes the rest. A second test probes how far around a
 * small button the pointer still hits it.
 */
using Morvane.Engine.Input;

namespace Morvane.Tests.Engine.UI;

public sealed class ButtonTests : Stage {
  private const string On = "at 1 1", Off = "at 300 0";
  /// <summary>
  /// Brightness of the tint while held down, at rest and under the pointer.
  /// </summary>
  private const float Dark = .88f, Plain = 1, Lit = 1.08f;

  [Theory]
  [InlineData(On, "", Lit)]
  [InlineData($"{On}, {Off}", "", Plain)]
  [InlineData($"{On}, press", "down", Dark)]
  [InlineData($"{On}, press, release", "down click answered", Lit)]
  [InlineData($"{On}, press, release, press", "down click answered down", Dark)]   // while it springs back
  [InlineData($"{On}, press, {Off}", "down", Dark)]
  [InlineData($"{On}, press, {Off}, release", "down", Plain)]
  [InlineData($"{On}, press, {Off}, {On}, release", "down click answered", Lit)]
  [InlineData($"{Off}, press, {On}, release", "", Lit)]
  [InlineData($"{On}, press, disable, release", "down", Plain)]
  [InlineData($"{On}, press, disable, enable, release", "down", Lit)]
  [InlineData($"{On}, press, cover, release", "down", Plain)]
  [InlineData($"{On}, press, hide, release", "down", Plain)]
  [InlineData($"{On}, disable, press, release", "refused", Plain)]
  [InlineData($"{On}, cover, press, release", "", Plain)]
  [InlineData("key Enter", "down click answered", Plain)]
  [InlineData("disable, key Enter", "refused", Plain)]
  [InlineData("cover, key Enter", "", Plain)]
  public void A_button_answers_a_press_that_begins_and_ends_on_it(string story, string told, float light) {
    Write("art/grey.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 20"/>""");
    // Place, scale and opacity differ from their defaults, so the checks show that the button's
    // effects build on them instead of overwriting them.
    var button = Make("""<Button picture="box" DisabledPicture="grey" size="100 40" at="0 7" scale="2" opacity=".5" IsMain="yes"/>""").Get<Button>()!;
    var heard = new List<string>();
    button.Down.Add(() => heard.Add("down"));
    button.Click.Add(() => heard.Add("click"));
    button.Refused.Add(() => heard.Add("refused"));
    Pressable.Answered.Add(HearAnswer);
    foreach (string step in story.Split(", "))
      switch (step) {
        case "disable": button.Interactable = false; break;
        case "enable": button.Interactable = true; break;
        case "hide": button.Object.Active = false; break;
        case "cover": Make("<Panel size='900 900'/>"); break;
        default: Play(step); break;
      }
    // Gives the spring of the button time to end before its look is read.
    Pass(.5);
    // Answered belongs to the class and outlives this test's button, so the listener has to go.
    Pressable.Answered.Remove(HearAnswer);
    Assert.Equal((told, new Color(light, light, light, .5f)), (string.Join(' ', heard), button.Object.Tint));
    // Held down, the button sinks by 2, from 7 to 5, and shrinks to .96 of its scale, from 2 to
    // 1.92.
    Assert.Equal(light == Dark ? (5, 1.92f) : (7, 2), (MathF.Round(button.Object.At.Y, 3), MathF.Round(button.Object.LocalScale.X, 3)));
    // A held button still invites the pointer after it has moved off, as the dark look then stays
    // too.
    Assert.Equal(light != Plain, Pointer.IsInvited);
    Assert.Equal(button.Interactable ? "box" : "grey", button.Get<Image>()!.Picture!.Name);

    void HearAnswer() => heard.Add("answered");
  }

  [Theory]
  [InlineData(1, 1, true)]
  [InlineData(19, -19, true)]
  [InlineData(21, 0, false)]
  [InlineData(0, 21, false)]
  public void A_small_button_is_hit_beside_it_too(float x, float y, bool isHit) {
    // The button covers -5 to 5 both ways, yet 19 from its middle still hits and 21 does not.
    Make("""<Button size="10 10" at="-5 -5" pivot="0 0"/>""");
    Play($"at {x} {y}");
    Assert.Equal(isHit, Pointer.IsInvited);
    Assert.Equal(isHit, HitTest.Find(new Vector2(x, y)) is Button);
  }
}
