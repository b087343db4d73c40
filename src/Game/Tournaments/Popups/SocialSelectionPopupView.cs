namespace Morvane.Game.Tournaments.Popups;

/// <summary>The tournaments that the player can join.</summary>
[ScreenViewPath("SocialSelectionPopup")]
public sealed class SocialSelectionPopupView : ScreenView {
  public SceneObject MainPopup, TournamentListTransform;
  public Button CloseListButton;

  /// <summary>From one tournament to the next.</summary>
  public float Pitch;

  public override void FadeIn() {
    PopupEntrance.ScaleIn(MainPopup);
    Arrange();
  }

  protected override void OnCreate() => CloseListButton.Click.Add(CloseButtonClick);

  protected override void OnEnable() => SocialEvents.ON_TICK.Add(OnTick);

  protected override void OnDisable() {
    base.OnDisable();
    SocialEvents.ON_TICK.Remove(OnTick);
  }

  /// <summary>A higher tournament can take the place of one that has ended. All tick together, so once is enough.</summary>
  private void OnTick(TournamentController ticking) {
    if (ticking == SocialManager.Instance.Logic.Data.Tournaments[^1]) Arrange();
  }

  private void Arrange() {
    var rows = TournamentListTransform.AllInChildren<TournamentItemScript>(inactive: true);
    rows.ForEach(row => row.Init());
    rows.RemoveAll(row => !row.Object.Active);
    for (int i = 0; i < rows.Count; i++) rows[i].Object.At = new((i - (rows.Count - 1) / 2f) * Pitch, 0);
  }

  private void CloseButtonClick() => ButtonClick.Close(this);
}
