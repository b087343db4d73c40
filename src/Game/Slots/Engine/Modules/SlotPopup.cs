using System.Collections;
using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.Foundation.Screens;

namespace Morvane.Game.Slots.Engine.Modules;

/// <summary>
/// A popup that belongs to a machine and not to the navigator. It hides in the machine's layout; while it is open it stands above
/// everything, before a dark picture of the game. A feature game waits for <see cref="Show"/>, which ends when it is closed.
/// </summary>
public abstract class SlotPopup : Component {
  private const double FadeInDelay = .5;
  private static readonly Color Dark = new(.5f, .5f, .5f);

  public SceneObject PopupPanel;

  /// <summary>Covers the game with a plain colour instead.</summary>
  public bool UseColor;
  public Color DesiredColor;

  private SceneObject ownParent;
  private Vector2 startlocalPos;
  private Image? backgroundImage;

  public bool IsOpenned { get; private set; }

  public IEnumerator Show() {
    IsOpenned = true;
    Object.SetParent(ScreenHolder.Instance.Object, keepPlace: false);
    Object.MoveToLast();
    yield return FadeIn();
    yield return OnShow();
    yield return Wait.While(() => IsOpenned);
  }

  public void ClosePopup() {
    IsOpenned = false;
    Object.Active = false;
    Object.SetParent(ownParent);
    Object.MoveToLast();
  }

  protected override void OnCreate() {
    ownParent = Object.Parent!;
    startlocalPos = PopupPanel.At;
  }

  // Away from its machine, it doesn't go with it by itself.
  protected override void OnFrame() {
    if (ownParent == null) Object.Destroy();
  }

  /// <summary>Fills in what the popup tells, and wakes its buttons.</summary>
  protected virtual IEnumerator OnShow() {
    yield return null;
  }

  private IEnumerator FadeIn() {
    Tweens.Kill(PopupPanel);
    PopupPanel.At = startlocalPos;
    PopupPanel.LocalScale = Vector3.Zero;
    DisplayBackground();
    Object.Active = true;
    PopupPanel.ScaleTo(1, FadeInDelay).Ease(Eases.OutBack);
    yield return Wait.Seconds(FadeInDelay);
  }

  private void DisplayBackground() {
    if (backgroundImage == null) backgroundImage = PopupBackdrop.Create(Object);
    backgroundImage.Picture = UseColor ? null : PopupBackdrop.Sharp();
    backgroundImage.Color = UseColor ? DesiredColor : Dark;
  }
}
