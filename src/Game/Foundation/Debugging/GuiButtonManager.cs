using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Foundation.Debugging;

/// <summary>Buttons for testers, which any code can lay over the game without a layout of its own.</summary>
public sealed class GuiButtonManager {
  private static GuiButtonManager? m_Insance;

  private GuiButtonManager() => m_GuiLayerView = Layouts.Create("Tester/DebugButtons").Get<GuiLayerView>()!;

  public GuiLayerView m_GuiLayerView { get; }

  public static GuiButtonManager Init() => m_Insance ??= new();

  /// <summary>Does nothing for players.</summary>
  public static void AddButton(string text, Action action) {
    if (GameSettings.Current.DeveloperOptions) Init().m_GuiLayerView.AddButton(text, action);
  }
}
