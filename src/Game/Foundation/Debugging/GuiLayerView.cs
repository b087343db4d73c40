namespace Morvane.Game.Foundation.Debugging;

/// <summary>A column of buttons down the left edge of the window, sized by the window as it was when the column was made.</summary>
public sealed class GuiLayerView : Component {
  private const float Margin = 10, Pitch = 1.25f;

  private readonly float buttonWidth = World.ScreenSize.X * .25f, buttonHeight = World.ScreenSize.Y * .05f;
  private readonly List<Button> m_buttons = [];

  public Button ButtonTemplate;

  public void AddButton(string text, Action action) {
    var button = Layouts.Copy(ButtonTemplate);
    button.Object.Name = text.Replace(" ", "");
    button.Object.Size = new(buttonWidth, buttonHeight);
    button.Object.At = Place(m_buttons.Count);
    var label = button.Object.GetInChildren<Label>(inactive: true)!;
    (label.Text, label.FontSize) = (text, Math.Min((int)World.ScreenSize.X / 35, buttonHeight * .55f));
    m_buttons.Add(button);
    button.Click.Add(action);
  }

  protected override void OnCreate() => Object.Name = "~DynamicDebug";

  protected override void OnEnable() => OnFrame();

  protected override void OnFrame() {
    Object.At = World.ScreenSize * new Vector2(-.5f, .5f);
    // To keep its shape it takes back the stretch of a canvas on which it doesn't stand.
    Object.LocalScale = new(World.Stretch, 1);
  }

  /// <summary>From the window's top left corner. What doesn't fit below goes on in a further column.</summary>
  private Vector2 Place(int index) {
    var (column, row) = Math.DivRem(index, Math.Max(1, (int)((World.ScreenSize.Y - Margin) / (buttonHeight * Pitch))));
    return new(Margin + buttonWidth / 2 + column * (buttonWidth + Margin), -Margin - buttonHeight / 2 - row * buttonHeight * Pitch);
  }
}
