using Morvane.Game.City.Screen;

namespace Morvane.Game.City.Status;

/// <summary>Holds the city screen's status bar and the pictures of all statuses.</summary>
public sealed class CityStatusProgressSingleton : Component {
  public CityStatusProgress _CityStatusProgress;
  public CityStatusProgressDefinition CityStatusGraphics;

  /// <summary>A new status has been shown, and the screen is free again.</summary>
  public static readonly Signal NewStatusShown = new();

  /// <summary>Null until the city is opened for the first time.</summary>
  public static CityStatusProgressSingleton Instance { get; private set; }

  /// <summary>The pictures come with the city's screen, which is made for them if need be: a paid spin can come before the city.</summary>
  public static CityStatusProgressDefinition Looks {
    get {
      if (Instance == null) ScreenHolder.Instance.Prepare(typeof(CityBuilderScreenView));
      return Instance!.Graphics();
    }
  }

  public CityStatusProgressDefinition Graphics() => CityStatusGraphics;

  protected override void OnCreate() {
    Instance = this;
    _CityStatusProgress.LEVEL_UP_END.Add(NewStatusShown.Dispatch);
  }
}
