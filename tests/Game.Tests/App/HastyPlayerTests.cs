using Morvane.Engine.Input;
using Morvane.Game.Tester.Browser;

namespace Morvane.Tests.Game.App;

/// <summary>Someone whose hand is faster than the screen: a press does what he saw, and nothing that has come since.</summary>
public sealed class HastyPlayerTests : IDisposable {
  private readonly StartedGame _game = new StartedGame().ToMenu();

  public void Dispose() => _game.Dispose();

  [Fact]
  public void A_press_beside_a_popup_that_opens_is_on_none_of_its_buttons() {
    List<string> wrong = [];
    foreach (var view in Screens.FindAll().Where(view => view is { Never: null, Floor: not "Tester" })) {
      ScreenHolder.Instance.StartRoutine(view.Open());
      for (double end = Clock.UnscaledNow + 2.5; Clock.UnscaledNow < end; _game.Run(.1)) {
        if (HitTest.Find(new Vector2(8, 8) - World.ScreenSize / 2) is Button button && button.Object.Size.X < 900)
          wrong.Add($"{view.ScreenId.Name}/{button.Object.Name}");
      }
    }
    Assert.Empty(wrong);
  }
}
