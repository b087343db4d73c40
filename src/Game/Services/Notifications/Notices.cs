using System.Collections;

namespace Morvane.Game.Services.Notifications;

/// <summary>Short news that slide in over the top bar, one after another, above whatever is open. A press sends one away.</summary>
public sealed class Notices : Component {
  private const double ShownSeconds = 5;
  private const float Outside = 60, BelowBar = -77, IconSize = 34;

  private readonly Queue<(string Title, string Text, Picture? Icon)> _waiting = [];
  private double _shownUntil;

  public Button Notice;
  public Label NoticeTitle, NoticeText;

  /// <summary>Rings for news that bring no picture of their own.</summary>
  public SceneObject Bell;
  public Image Icon;

  /// <summary>The bar of this screen has buttons where news lie elsewhere: they hang below it.</summary>
  public bool IsBarFull;

  /// <summary>Stretched with the bar that the news cover; a popup's cross stands beside them only if they keep their shape.</summary>
  public SceneObject Place;

  public static Notices Instance { get; private set; }

  public void Show(string title, string text, Picture? icon = null) {
    if (!_waiting.Contains((title, text, icon))) _waiting.Enqueue((title, text, icon));
    if (!Notice.Object.Active) StartRoutine(ShowAll());
  }

  protected override void OnCreate() {
    Instance = this;
    Notice.Click.Add(() => _shownUntil = 0);
  }

  protected override void OnFrame() => Place.KeepsShape = ScreenHolder.Instance._openedPopups.Count > 0;

  private void Write(string title, string text, Picture? icon) {
    (NoticeTitle.Text, NoticeText.Text) = (title, text);
    (Bell.Active, Icon.Object.Active) = (icon is null, icon is not null);
    if (icon is not null) (Icon.Picture, Icon.Object.Size) = (icon, icon.Size * IconSize / Math.Max(icon.Size.X, icon.Size.Y));
  }

  private IEnumerator ShowAll() {
    SceneObject card = Notice.Object;
    card.Active = true;
    while (_waiting.TryDequeue(out var news)) {
      Write(news.Title, news.Text, news.Icon);
      SoundModelNew.Instance.Play("notice");
      _shownUntil = Clock.UnscaledNow + ShownSeconds;
      card.At = new(0, Outside);
      do {
        bool hangs = IsBarFull;
        yield return card.MoveTo(new(0, hangs ? BelowBar : 0), .45).Ease(Eases.OutBack);
        yield return Wait.Until(() => Clock.UnscaledNow >= _shownUntil || IsBarFull != hangs);
      } while (Clock.UnscaledNow < _shownUntil);
      yield return card.MoveTo(new(0, Outside), .25).Ease(Eases.InQuad);
    }
    card.Active = false;
  }
}
