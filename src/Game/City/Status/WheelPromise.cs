namespace Morvane.Game.City.Status;

/// <summary>Says, wherever gems are spent, what the next city status will make of the lucky wheel. At the highest it says nothing.</summary>
public sealed class WheelPromise : Component {
  /// <summary>Keeps the words apart from what lies behind them.</summary>
  public SceneObject? Plate;

  protected override void OnEnable() {
    Tell();
    CityStatusProgressSingleton.NewStatusShown.Add(Tell);
  }

  protected override void OnDisable() => CityStatusProgressSingleton.NewStatusShown.Remove(Tell);

  private void Tell() {
    // Beside the city's bar it speaks of the status after the one that the bar shows.
    int next = (Object.Parent!.GetInChildren<CityStatusProgress>()?.m_LastCityStatus ?? ProfileHelper.GetCityStatus()._Status) + 1;
    bool isThere = next <= AllDefinitions.Economy.GetCityStatusInterval().Count;
    Object.Get<Label>()!.Text = isThere ? $"CITY STATUS {next}: LUCKY WHEEL UP TO {CityStatusInfoPopup.TopPrize(next):#,##0}" : "";
    if (Plate != null) Plate.Active = isThere;
  }
}
