using System.Runtime.CompilerServices;
using Morvane.Game.App.Sound;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.App.Popups;

/// <summary>What every press does besides its work: it is heard and counted.</summary>
public static class ButtonClick {
  /// <param name="view">Holds the button.</param>
  /// <param name="handler">The method that the press calls.</param>
  public static void Report(object view, [CallerMemberName] string handler = "") {
    SoundModelNew.Instance.Play(AudioConstants.Click_sound);
    AnalyticsWrapper.TrackButtonClick($"{view.GetType().Name}/{handler}");
  }

  /// <summary>For a press that closes the popup on top.</summary>
  public static void Close(ScreenView popup, [CallerMemberName] string handler = "") {
    Report(popup, handler);
    ScreenHolder.Instance.CloseLastPopup();
  }
}
