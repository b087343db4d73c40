using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.Foundation.Screens.Lines;

namespace Morvane.Game.City.Market;

/// <summary>A tab of the city's shop.</summary>
public sealed class MenuButton : Component {
  private const double Seconds = .3;

  private bool m_Selected;

  public SceneObject _Selected, _Normal;
  public Button _Button;

  /// <summary>Covers a tab that leads nowhere.</summary>
  public SceneObject? Disabled;

  public void SetInteractable(bool interactable) {
    _Button.Interactable = interactable;
    if (Disabled != null) Disabled.Active = !interactable;
  }

  public void SetSelected(bool selected) {
    if (selected == m_Selected) return;
    m_Selected = selected;
    (_Selected.Active, _Normal.Active) = (selected, !selected);
    Object.Size = Object.Size with { X = (selected ? _Selected : _Normal).Size.X };
    if (Object.Parent!.Get<AlignFormater>() is { } row) row.RefreshPosition();
    if (!selected) return;
    Tweens.Kill(_Selected, complete: true);
    _Selected.ScaleFrom(.8f, Seconds);
    _Selected.MoveYFrom(_Selected.At.Y - 10, Seconds);
  }
}
