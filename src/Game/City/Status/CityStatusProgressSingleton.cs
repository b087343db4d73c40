using Morvane.Engine.Scene;
using Morvane.Engine.Signals;
using Morvane.Game.Wheels;

namespace Morvane.Game.City.Status;

/// <summary>Holds the city screen's status bar and the pictures of all statuses. A new status makes the lucky wheel ready.</summary>
public sealed class CityStatusProgressSingleton : Component {
  public CityStatusProgress _CityStatusProgress;
  public CityStatusProgressDefinition CityStatusGraphics;

  /// <summary>A new status has been shown, and the screen is free again.</summary>
  public static readonly Signal NewStatusShown = new();

  /// <summary>Null until the city is opened for the first time.</summary>
  public static CityStatusProgressSingleton Instance { get; private set; }

  public CityStatusProgressDefinition Graphics() => CityStatusGraphics;

  protected override void OnCreate() {
    Instance = this;
    _CityStatusProgress.LEVEL_UP_END.Add(() => {
      LuckyWheelButtonScript.SetReadyHourlyBonus();
      NewStatusShown.Dispatch();
    });
  }
}
