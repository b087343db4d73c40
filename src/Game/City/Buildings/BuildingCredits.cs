using Morvane.Game.Lobby.Popups;

namespace Morvane.Game.City.Buildings;

/// <summary>The picture house on the hill: it shows who made the game.</summary>
public sealed class BuildingCredits : Component {
  public Button _PlaySlots;

  protected override void OnCreate() => _PlaySlots.Click.Add(() => {
    SoundModelNew.Instance.Play(CitySounds.Credits);
    ScreenHolder.Instance.ShowScreen<CreditsPopupView>();
  });
}
