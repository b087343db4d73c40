using System.Text.Json.Nodes;
using Morvane.Engine.Play;
using Morvane.Game.App.Device;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Lobby;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Services.Consent;
using Morvane.Game.Services.CrossPromotion;
using Morvane.Game.Services.Notifications;
using Morvane.Game.Services.Updates;
using Morvane.Game.Shop.Rewards;

namespace Morvane.Game.Start.Run;

/// <summary>The steps by which a play changes the world around the game.</summary>
public static class ServiceSteps {
  /// <summary>One key of the player's settings, such as `setting Accounts ["Anna"]`.</summary>
  [PlayStep("setting")]
  private static void Setting(string key, string json) {
    string file = Path.Combine(Application.DataFolder, "settings.json");
    JsonNode settings = JsonNode.Parse(File.Exists(file) ? File.ReadAllText(file) : "{}")!;
    settings[key] = JsonNode.Parse(json);
    File.WriteAllText(file, settings.ToJsonString());
    GameSettings.Current = GameSettings.Load(Application.DataFolder);
  }

  /// <summary>At the top: the remote configuration.</summary>
  [PlayStep("config")]
  private static void Config(string json) => File.WriteAllText(Path.Combine(Application.DataFolder, GameSettings.Current.ConfigFile), json);

  /// <summary>At the top: this isn't the game's first start on the PC.</summary>
  [PlayStep("returning")]
  private static void Returning() => GameModel.Instance.GameState.SessionCounter++;

  /// <summary>The player is back for another session, without the game having ended.</summary>
  [PlayStep("come-back")]
  private static void ComeBack() {
    UserModel.Instance.UserProfileVo.SessionCounter++;
    GameActionListenerManager.Instance.ActionStartApplicationVirtual();
  }

  /// <summary>Opens a prompt at once, if the game would show it at its next moment.</summary>
  [PlayStep("prompt")]
  private static void Prompt(string name) => ScreenHolder.Instance.ShowScreen(name switch {
    "update" when UpdateMediator.Instance.TryToShowUpdateVersionWindow() => typeof(UpdateVersionPopupView),
    "reward" when UpdateMediator.Instance.TryToShowRewardFromUpdate() => typeof(UpdateRewardScreenView),
    "promotion" when CrossPromo.Instance.CanShowCrossPromo() => typeof(CrossPromoPopupView),
    "consent" => typeof(GDPRScreenView),
    "offline" => typeof(NoInternetPopupView),
    _ => throw new PlayException("there is no such prompt, or it isn't due"),
  });

  [PlayStep("notify")]
  private static void Notify(double seconds, string text) => NotificationWrapper.Notification(seconds, GameSettings.Current.Title, text, id: 0);
}
