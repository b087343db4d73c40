using Morvane.Game.Foundation;

namespace Morvane.Game.App.Accounts;

/// <summary>Asks which account plays.</summary>
[ScreenViewPath("AccountWindow")]
public sealed class AccountWindowView : ScreenView {
  private IReadOnlyList<string> _names = [];
  private Action<string?>? _onChosen;
  private string? _chosen;
  private int _first;

  public SceneObject Panel;
  public List<AccountSeat> Seats = [];
  public Button CloseButton, MoreButton;

  /// <param name="onChosen">Told once, when the window has closed: with the name, or with null.</param>
  public void SetParams(IReadOnlyList<string> names, Action<string?> onChosen) {
    (_names, _onChosen, _chosen) = (names, onChosen, null);
    MoreButton.Object.Active = names.Count > Seats.Count;
    ShowFrom(0);
  }

  public override void SetSampleParams() => SetParams(["Anna Bell", "Ben"], _ => { });

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel);

  public override void FadeOut() {
    base.FadeOut();
    // Whoever hears of the choice may open the next thing: not while this one is still closing.
    var (told, chosen) = (Once.Take(ref _onChosen), _chosen);
    Engine.Time.MainThread.Post(() => told?.Invoke(chosen));
  }

  protected override void OnCreate() {
    CloseButton.Click.Add(CloseButtonClick);
    MoreButton.Click.Add(MoreButtonClick);
    foreach (AccountSeat seat in Seats) seat.Get<Button>()!.Click.Add(() => AccountClick(seat));
  }

  private void ShowFrom(int first) {
    _first = first < _names.Count ? first : 0;
    for (int i = 0; i < Seats.Count; i++) {
      AccountSeat seat = Seats[i];
      seat.Object.Active = _first + i < _names.Count;
      if (!seat.Object.Active) continue;
      seat.ShowName(_names[_first + i]);
      seat.Face.Picture = HouseAccounts.FaceOf(_names[_first + i]);
      Tweens.Kill(seat.Face.Object);
      seat.Face.Object.LocalScale = Vector3.One;
      seat.Face.Object.ScaleFrom(0, .35).Ease(Eases.OutBack).Delay(.15 + .08 * i);
    }
  }

  private void AccountClick(AccountSeat seat) {
    _chosen = _names[_first + Seats.IndexOf(seat)];
    ButtonClick.Close(this);
  }

  private void MoreButtonClick() {
    ButtonClick.Report(this);
    ShowFrom(_first + Seats.Count);
  }

  private void CloseButtonClick() => ButtonClick.Close(this);
}

/// <summary>One account in the window.</summary>
public sealed class AccountSeat : Component {
  private const int LettersInLine = 13;

  public Image Face;
  public Label NameText;

  /// <summary>A long name takes two lines, parted after the space or hyphen that is nearest to its middle.</summary>
  public void ShowName(string name) {
    int cut = Enumerable.Range(0, name.Length).Where(at => at > 0 && name[at - 1] is ' ' or '-')
      .DefaultIfEmpty().MinBy(at => Math.Abs(2 * at - name.Length));
    NameText.Text = name.Length > LettersInLine && cut > 0 ? $"{name[..cut].TrimEnd()}\n{name[cut..]}" : name;
  }
}
