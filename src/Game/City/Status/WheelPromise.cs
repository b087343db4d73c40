namespace Morvane.Game.City.Status;

/// <summary>Says, wherever gems are spent, what the next city status will make of the lucky wheel. At the highest it says nothing.</summary>
public sealed class WheelPromise : Component {
  protected override void OnEnable() {
    int next = ProfileHelper.GetCityStatus()._Status + 1;
    Object.Get<Label>()!.Text = next > AllDefinitions.Economy.GetCityStatusInterval().Count ? ""
      : $"CITY STATUS {next}: LUCKY WHEEL UP TO {CityStatusInfoPopup.TopPrize(next):#,##0}";
  }
}
