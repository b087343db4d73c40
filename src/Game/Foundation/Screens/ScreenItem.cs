namespace Morvane.Game.Foundation.Screens;

/// <summary>What the navigator knows of one screen or popup.</summary>
public sealed class ScreenItem {
  private readonly Type _screenType;

  internal ScreenItem(Type screenType, bool isPopup, bool initPreloader) =>
    (_screenType, IsPopup, InitPreloader) = (screenType, isPopup, initPreloader);

  /// <summary>Null until it is shown for the first time.</summary>
  public ScreenView? Screen { get; internal set; }

  public bool IsPopup { get; }

  /// <summary>It opens so heavily that the loading picture covers it.</summary>
  public bool InitPreloader { get; }

  internal Action<ScreenView>? AfterInit { get; set; }
  internal bool IsWaiting { get; set; }

  public string ScreenName => _screenType.Name;

  /// <summary>Whether this is the very class, not one derived from it.</summary>
  public bool IsScreen(Type type) => _screenType == type;

  public bool IsScreen<T>() where T : ScreenView => IsScreen(typeof(T));

  /// <summary>The path of the view's layout.</summary>
  public string? GetPathId() => ScreenViewPathAttribute.Of(_screenType);
}
