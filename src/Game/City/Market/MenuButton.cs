using Morvane.Game.Foundation.Screens.Lines;

namespace Morvane.Game.City.Market;

/// <summary>A tab. The one that is chosen is wider, and springs up.</summary>
public class MenuButton : Component {
  private bool m_Selected;

  public SceneObject _Selected, _Normal;
  public Button _Button;

  /// <summary>Covers a tab that leads nowhere.</summary>
  public SceneObject? Disabled;

  protected virtual (float Scale, double Seconds) Entrance => (.8f, .3);

  public void SetInteractable(bool interactable) {
    _Button.Interactable = interactable;
    if (Disabled != null) Disabled.Active = !interactable;
  }

  public void SetSelected(bool selected) {
    if (selected == m_Selected) return;
    m_Selected = selected;
    (_Selected.Active, _Normal.Active) = (selected, !selected);
    Object.Size = Object.Size with { X = (selected ? _Selected : _Normal).Size.X };
    var row = Object.Parent!.Get<AlignFormater>();
    if (row != null) row.RefreshPosition();
    if (!selected) return;
    Tweens.Kill(_Selected, complete: true);
    _Selected.ScaleFrom(Entrance.Scale, Entrance.Seconds);
    _Selected.MoveYFrom(_Selected.At.Y - 10, Entrance.Seconds);
  }
}

/// <summary>A tab that springs farther and faster.</summary>
public sealed class SubmenuButton : MenuButton {
  protected override (float Scale, double Seconds) Entrance => (.7f, .2);
}
