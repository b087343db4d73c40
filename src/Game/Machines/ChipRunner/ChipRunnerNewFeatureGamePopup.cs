/*
 * Leads the player through the wheel: SetupBeforeShow resets the popup and writes the prizes,
 * OnShow releases the spin button after a short wait, and its click starts Koleso. When the wheel
 * reports that it is done, SpinComplete reveals the amount and then the claim button, whose click
 * closes the popup. The win comes from the engine's plan, so the wheel only displays a result that
 * is already decided.
 */
using System.Collections;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Machines.ChipRunner;

/// <summary>The player sets the wheel going, it stops at the field of the spin's plan, and he takes what stands there.</summary>
public sealed class ChipRunnerNewFeatureGamePopup : SlotPopup {
  private const double ShrinkSeconds = .3, GrowSeconds = .4, CountSeconds = 1, ClaimAt = 2.2;

  /// <summary>The whole wheel, which its pointer and its bulbs watch.</summary>
  public ChipWheel Koleso;

  /// <summary>The part that turns.</summary>
  public SceneObject KolesoBot;

  public Button SpinButton, ClaimButton;
  public TextHelper WinText;

  /// <summary>The light behind the amount.</summary>
  public SceneObject WinZiara;

  /// <summary>What each field pays.</summary>
  public List<Label> ItemList = [];

  /// <summary>Seconds until the wheel may be spun.</summary>
  public float kolesoRotateTime = .4f;

  private readonly IReadOnlyList<int> _multipliers = ChipRunnerRules.Fields;

  private MasterEngine engine;

  public void SetupBeforeShow(MasterEngine engine) {
    this.engine = engine;
    // Both buttons are locked here; the spin button is released in OnShow and the claim button in
    // WinAnimationComplete.
    SpinButton.Interactable = ClaimButton.Interactable = ClaimButton.Object.Active = WinText.Object.Active = WinZiara.Active = false;
    SpinButton.Object.LocalScale = Vector3.One;
    KolesoBot.LocalTurn = 0;
    WinText.SetNumber(0);
    // ItemList needs a label for each multiplier, in the same order; with a bet of 100 the first
    // field, 40, reads as 4000 in short form.
    for (int i = 0; i < _multipliers.Count; i++) ItemList[i].Text = StringHelper.FormatShortPrize(engine.SpinBet * _multipliers[i]);
  }

  protected override void OnCreate() {
    base.OnCreate();
    SpinButton.Click.Add(SpinButtonClick);
    ClaimButton.Click.Add(OnClaimClick);
    (WinText._prefix, WinText._clearZero) = ("$", true);
    // The ids are the indexes of the fields, 0 to 11, the same numbering that the plan's Field
    // uses.
    Koleso._Ids = [.. Enumerable.Range(0, _multipliers.Count)];
    Koleso._SIGNAL_COMPLETED.Add(_ => SpinComplete());
  }

  protected override IEnumerator OnShow() {
    yield return Wait.Seconds(kolesoRotateTime);
    SpinButton.Interactable = true;
  }

  private void SpinButtonClick() {
    if (!SpinButton.Interactable) return;
    // Locked at the first click, so a second one can't start the wheel again.
    SpinButton.Interactable = false;
    ButtonClick.Report(this);
    SoundModelNew.Instance.Play(AudioConstants.Slot_Books_Vyhra);
    Koleso.Spin();
  }

  private void SpinComplete() {
    WinText.Object.LocalScale = WinZiara.LocalScale = Vector3.Zero;
    WinText.Object.Active = WinZiara.Active = true;
    // The button shrinks until .3 seconds and the amount grows until .7; counting then takes one
    // second, to 1.7, and the claim button comes at 2.2.
    Tweens.Sequence()
      .Append(SpinButton.Object.ScaleTo(0, ShrinkSeconds))
      .Append(WinText.Object.ScaleTo(1, GrowSeconds)).Join(WinZiara.ScaleTo(1, GrowSeconds))
      .InsertCallback(ShrinkSeconds + GrowSeconds, () => WinText.SetNumberWithAnimation(engine.Plan!.Win, CountSeconds))
      .InsertCallback(ClaimAt, WinAnimationComplete)
      .Named(MasterEngine.TweensId);
  }

  private void WinAnimationComplete() {
    ClaimButton.Interactable = ClaimButton.Object.Active = true;
    ClaimButton.Object.ScaleFrom(0, ShrinkSeconds).Ease(Eases.OutBack);
  }

  private void OnClaimClick() {
    if (!ClaimButton.Interactable) return;
    ClaimButton.Interactable = false;
    ButtonClick.Report(this);
    ClosePopup();
  }
}
