using Morvane.Game.Foundation.Screens.Lines;

namespace Morvane.Game.Bonus.LevelUps;

/// <summary>Shows in a row of icons what a new level has opened.</summary>
public abstract class UnlockPopupView : ScreenView {
  private const float TallestIcon = 240;

  private readonly List<Image> m_Pool = [];

  public SceneObject Panel;
  public Button CloseButton;
  public AlignFormater _AlignFormater;
  public Image PrefabImage;

  public override bool CanClose() => false;

  public override void NavigationBackClicked() => CloseButtonClick();

  protected override void OnCreate() => CloseButton.Click.Add(CloseButtonClick);

  protected void CloseButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.CloseAllPopups();
  }

  protected void ClearRow() => m_Pool.ForEach(icon => icon.Object.Active = false);

  /// <summary>The icons pop up one by one, and together fill the row's height or its width.</summary>
  protected void FillRow(IEnumerable<string> pictures) {
    ClearRow();
    // Left to itself the row would line them up again while they have no size yet, all in one place.
    _AlignFormater.Enabled = false;
    List<SceneObject> icons = [.. pictures.Select(ShowIcon)];
    _AlignFormater.AutoSelect();
    _AlignFormater.RefreshPosition();
    SceneObject row = _AlignFormater.Object;
    float tallest = icons.Select(icon => icon.Size.Y).Append(1).Max();
    float scale = Math.Min(TallestIcon / tallest, row.Size.X / _AlignFormater.GetTotalWidth());
    row.LocalScale = new(scale, scale, 1);
    foreach (var (index, icon) in icons.Index()) icon.ScaleFrom(0, .45).Ease(Eases.OutBack).Delay(index * .12);
  }

  private SceneObject ShowIcon(string name, int index) {
    if (index == m_Pool.Count) m_Pool.Add(Layouts.Copy(PrefabImage, _AlignFormater.Object));
    var (icon, picture) = (m_Pool[index].Object, m_Pool[index].Picture = Pictures.Get(name));
    Tweens.Kill(icon, complete: true);
    // The row puts them in the order of their places.
    (icon.Active, icon.At, icon.Size) = (true, icon.At with { X = index }, picture.Size * Math.Min(1, TallestIcon / picture.Size.Y));
    return icon;
  }
}
