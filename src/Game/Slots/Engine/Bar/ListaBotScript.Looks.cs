using Morvane.Game.Effects.Particles;
using Morvane.Game.Foundation.Screens.Controls;
using Morvane.Game.Hud.TopBar;

namespace Morvane.Game.Slots.Engine.Bar;

// What a machine can make of the bar beyond the course of a spin.
public sealed partial class ListaBotScript {
  public const string TweensId = "ListaBotTweensId";
  private const double GatherSeconds = .45;

  public Image Background;
  public Picture ListaBotSkinGold, ListaBotSkinRed;
  public ParticleEmitter FireLeft, FireRight;

  /// <summary>Places beside the spin button that do the same, once they are switched on.</summary>
  public SaveMouseDown[] SpinButtonScreenColliders = [];

  public void SetSkinGold() => (Background.Enabled, Background.Picture) = (true, ListaBotSkinGold);

  public void SetSkinRed() => (Background.Enabled, Background.Picture) = (true, ListaBotSkinRed);

  public void SetSkinNone() => Background.Enabled = false;

  public void AnimateFire() {
    FireLeft.Play();
    FireRight.Play();
  }

  public void EnableSpinScreenColliders(bool enable) {
    foreach (var area in SpinButtonScreenColliders) area.Object.Active = enable;
  }

  /// <summary>The win that a window has named falls into the win field, which flashes as it arrives.</summary>
  public Tween Gather(TextHelper named) {
    Label amount = named.Get<Label>()!, falling = Layouts.Copy(amount, Object);
    SceneObject thing = falling.Object;
    (thing.Name, thing.Active, falling.Text) = ("Gathered", named._currentNumber > 0, amount.Text);
    thing.LocalScale = new(new(amount.Object.WorldScale.Y / thing.WorldScale.Y), 1);   // a label keeps its shape by itself
    thing.Position = WinText.Object.Position;
    Vector2 field = thing.At;
    thing.Position = amount.Object.Position;
    thing.ScaleTo(thing.LocalScale.X * WinText.Get<Label>()!.FontSize / amount.FontSize, GatherSeconds).Ease(Eases.InQuad);
    return thing.MoveTo(field, GatherSeconds).Ease(Eases.InQuad).OnComplete(() => {
      if (thing.Active) WinAnimManager.PlayNormalAnimation();
      thing.Destroy();
    });
  }

  /// <summary>Takes away the choice between gamble and bets while a win is being paid.</summary>
  public void ShowWinAnimationMaster() {
    RiskButton.CanBlink = false;
    RiskButton.SetActiveRiskButton(false);
    RiskButton.SetInteractableRiskButton(true);
    BetPlusButton.SetActive(true);
    BetMinusButton.Object.Active = true;
    SetBetPlusButtonInteractableIfPossible(false);
    SetBetMinusButtonInteractableIfPossible(false);
  }

  /// <summary>Pays the win without a press, and empties the win field.</summary>
  public void ShowWinAnimation() {
    ShowWinAnimationMaster();
    if (Engine.CurrentWin <= 0) return;
    Engine.CreditWin();
    Tweens.Sequence()
      .InsertCallback(.1, () => Engine.CurrentWin = 0)
      .InsertCallback(.2, () => RefreshWin(withAnimation: true, .4f))
      .Named(TweensId);
  }

  protected override void OnDisable() => Tweens.PauseNamed(TweensId);

  protected override void OnDestroy() => Tweens.KillNamed(TweensId);

  /// <summary>The bar goes with the one at the top; the layout's own picture suits the purple one.</summary>
  private void SetSkin(TopBarSkin skin) {
    if (skin == TopBarSkin.Golden) SetSkinGold();
    if (skin == TopBarSkin.Red) SetSkinRed();
  }
}
