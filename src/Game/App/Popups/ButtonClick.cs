using System.Runtime.CompilerServices;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.App.Popups;

/// <summary>What every press does besides its work: it is heard and counted.</summary>
public static class ButtonClick {
  /// <param name="view">Holds the button.</param>
  /// <param name="handler">The method that the press calls.</param>
  public static void Report(object view, [CallerMemberName] string handler = "") => Report(view.GetType().Name, handler);

  /// <param name="holder">The name under which it is counted.</param>
  public static void Report(string holder, string handler) {
    SoundModelNew.Instance.Play(AudioConstants.Click_sound);
    AnalyticsWrapper.TrackButtonClick($"{holder}/{handler}");
  }

  /// <summary>For a press that closes its popup.</summary>
  public static void Close(ScreenView popup, [CallerMemberName] string handler = "") {
    Report(popup, handler);
    popup.Close();
  }
}
