namespace Morvane.Game.Foundation.Screens;

/// <summary>What the <see cref="ScreenHolder"/> knows of one screen or popup.</summary>
public sealed class ScreenItem {
  private readonly Type _screenType;

  internal ScreenItem(Type screenType, bool isPopup, bool initPreloader) =>
    (_screenType, IsPopup, InitPreloader) = (screenType, isPopup, initPreloader);

  /// <summary>Null until it is shown for the first time.</summary>
  public ScreenView? Screen { get; internal set; }

  public bool IsPopup { get; }

  /// <summary>The popup hides the screen and the popups beneath it.</summary>
  public bool HideScreensUnder { get; internal init; } = true;

  /// <summary>It is so heavy to make that the loading picture covers its first opening.</summary>
  public bool FirstTimePreloader { get; internal init; }

  /// <summary>It opens so heavily that the loading picture covers it.</summary>
  public bool InitPreloader { get; }

  internal Action<ScreenView>? AfterInit { get; set; }
  internal bool IsWaiting { get; set; }
  internal bool OpensCovered => InitPreloader || FirstTimePreloader && Screen == null;

  public string ScreenName => _screenType.Name;

  /// <summary>Whether this is the very class, not one derived from it.</summary>
  public bool IsScreen(Type? type) => _screenType == type;

  public bool IsScreen<T>() where T : ScreenView => IsScreen(typeof(T));

  /// <summary>The path of the view's layout.</summary>
  public string? GetPathId() => ScreenViewPathAttribute.Of(_screenType);
}
