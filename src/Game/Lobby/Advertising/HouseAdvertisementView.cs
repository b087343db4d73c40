using Morvane.Game.Foundation;

namespace Morvane.Game.Lobby.Advertising;

/// <summary>A few attractions, one after the other, and a countdown. It closes by itself at its end, and may be closed at any time.</summary>
[ScreenViewPath("HouseAdvertisement")]
public sealed class HouseAdvertisementView : ScreenView {
  private const float Seconds = 6;

  private Action<bool>? _onEnd;
  private bool _pays;
  private double _left;
  private int _secondsShown, _cardShown;

  public List<AttractionCard> Cards = [];
  public Image Progress;
  public Label CountdownText;
  public Button CloseButton;

  /// <param name="onEnd">Told whether it was watched to its end.</param>
  public void SetParams(bool pays, Action<bool> onEnd) => (_pays, _onEnd) = (pays, onEnd);

  public override void SetSampleParams() => SetParams(pays: true, onEnd: _ => { });

  public override void Init() {
    _left = Seconds;
    _secondsShown = _cardShown = -1;
    foreach (AttractionCard card in Cards) card.Show(Attraction.Next());
    Object.LoadPictures();
  }

  /// <summary>It doesn't sound into the fanfare of what it covers.</summary>
  public override void FadeIn() {
    SoundModelNew.Instance.StopAllSfx();
    Refresh();
  }

  public override bool CanClose() => false;

  public override void NavigationBackClicked() => ButtonClick.Close(this);

  public override void FadeOut() {
    base.FadeOut();
    Once.Take(ref _onEnd)?.Invoke(_left <= 0);
  }

  protected override void OnCreate() => CloseButton.Click.Add(NavigationBackClicked);

  protected override void OnFrame() {
    _left -= Clock.UnscaledDelta;
    if (_left <= 0) Close();
    else Refresh();
  }

  private void Refresh() {
    Progress.FillAmount = 1 - (float)(_left / Seconds);
    int seconds = (int)Math.Ceiling(_left), card = Math.Min((int)(Progress.FillAmount * Cards.Count), Cards.Count - 1);
    if (seconds != _secondsShown) CountdownText.Text = _pays ? $"Reward in {seconds}" : $"Ends in {seconds}";
    if (card != _cardShown) {
      for (int i = 0; i < Cards.Count; i++) Cards[i].Object.Active = i == card;
      SoundModelNew.Instance.Play(_cardShown < 0 ? "unlock" : AudioConstants.Popup_open);
    }
    (_secondsShown, _cardShown) = (seconds, card);
  }
}
