using Morvane.Engine.Content;
using Morvane.Engine.Play;
using Morvane.Engine.Scene;
using Morvane.Game.Foundation.Screens;

namespace Morvane.Game.App.Run;

/// <summary>What plays can ask of this game beyond a player's clicks.</summary>
internal static class PlayCommands {
  public static void Teach(PlayRunner play) {
    play.Commands["show"] = Show;
  }

  /// <summary>Puts a layout above everything, to look at it alone.</summary>
  private static void Show(string layout) {
    SceneObject shown = Layouts.Create(layout, CanvasScalerCustom.Instance.Object);
    shown.Active = true;
    shown.MoveToLast();
  }
}
