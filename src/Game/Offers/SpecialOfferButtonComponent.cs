/*
 * Keeps a button in step with the timed offer that runs on the current screen. While enabled it
 * asks SpecialOfferManager four times a second, and shows or hides itself, picks an icon and hue,
 * and writes the time left. A signal from the manager, sent after a new offer's popup has closed,
 * adds sparks and a hint. A click opens the running offer again.
 */
using Morvane.Game.Effects.Materials;
using Morvane.Game.Effects.Surfaces;
using Morvane.Game.Hud.TopBar;

namespace Morvane.Game.Offers;

/// <summary>Stands for the timed offer that runs, and opens it again. In its last minute it glows.</summary>
public sealed class SpecialOfferButtonComponent : Component {
  private const double RefreshSeconds = .25;
  private const float LastMinute = 60, CalmShine = -.09f, HurriedShine = -.2f;

  /// <summary>
  /// The whole second last written; -1 makes the first refresh write the text.
  /// </summary>
  private int _shownSeconds = -1;

  public float defaultHue = -.05f, extraCurrencyHue = -.6f;

  /// <summary>What is seen only while an offer runs, and only while none does.</summary>
  public SceneObject[] EnableOnOfferEnabled = [], DisableOnOfferEnabled = [];

  public Button offerButton;
  public DynamicMaterial offerButtonBg;
  public Label timerTextButton;
  public SceneObject aletGlow;
  public InfiniteMove offerInfiniteMove;
  public SceneObject offerType1Default, offerType2Wheel, offerType3ExtraCurrency;

  private static SpecialOfferManager Offers => SpecialOfferManager.Instance;

  public void RefreshSpecialOffer(bool newCreation) {
    // Null also when an offer runs but doesn't belong on this screen, so the button can vanish on
    // one screen and return on another.
    SpecialOfferDefinition? offer = Offers.GetFirstSpecialOfferTimed()._Definition;
    offerButton.Object.Active = offer is not null;
    foreach (SceneObject thing in EnableOnOfferEnabled) thing.Active = offer is not null;
    foreach (SceneObject thing in DisableOnOfferEnabled) thing.Active = offer is null;
    if (offer is null) return;

    // Only the signal passes true; the timed refresh would otherwise throw sparks four times a
    // second.
    if (newCreation && Object.ActiveInTree) EffectHelper.Instance.ShowParticlesSpecialOfferActivated(offerButton.Object.Position);
    ShowKind(offer.SpecialOfferId);
    float left = Offers.GetTimeLeftTimeOfferFloat(offer.SpecialOfferId);
    aletGlow.Active = left <= LastMinute;
    offerInfiniteMove.OffsetXSpeed = left <= LastMinute ? HurriedShine : CalmShine;
    // Most refreshes fall within the same second, as 59.9 and 59.6 do, and leave the text alone.
    // Under 1 second it is written as zero at once.
    if ((int)left != _shownSeconds) timerTextButton.Text = left < 1 ? "00:00" : Offers.GetTimeLeftTimeOffer(offer.SpecialOfferId);
    _shownSeconds = (int)left;
  }

  public void CreateNewTimeSpecialOffer() {
    RefreshSpecialOffer(newCreation: true);
    // The signal reaches each button of this kind, but the hint belongs to the top bar, so only
    // the button that stands there asks for it.
    if (offerButton.Object.ActiveInTree && offerButton == ListaTopScript.Instace.specialOfferComponent) ListaTopScript.Instace.ShowOfferHint();
  }

  public void SetInteractable(bool interactable) => offerButton.Interactable = interactable;

  protected override void OnCreate() {
    offerButton.Click.Add(SpecialOfferButtonClick);
    // Held until OnDestroy and not just while enabled, unlike the timed refresh, so a disabled
    // button hears of a new offer too.
    Offers.SIGNAL_NEW_TIME_OFFER_AFTER_CLOSE_POPUP.Add(CreateNewTimeSpecialOffer);
    ResetToDefaults();
  }

  protected override void OnEnable() {
    CallBackManager.Instance.AddUpdate(Refresh, RefreshSeconds);
    // Without this the button could show an old state for the first quarter of a second.
    Refresh();
  }

  protected override void OnDisable() => CallBackManager.Instance.RemoveUpdate(Refresh);

  protected override void OnDestroy() => Offers.SIGNAL_NEW_TIME_OFFER_AFTER_CLOSE_POPUP.Remove(CreateNewTimeSpecialOffer);

  private void Refresh() => RefreshSpecialOffer(newCreation: false);

  private void ShowKind(string id) {
    if (id == OfferIds.DEAL_OF_FUN) ShowWheel();
    else if (id == OfferIds.OFFER_EXTRA_CURRENCY) ShowExtraCurrency();
    else if (id == OfferIds.OFFER_BUILDING) ShowBuilding();
    else ShowDefault();
  }

  private void ResetToDefaults() => Show(icon: null, defaultHue);

  private void ShowDefault() => Show(offerType1Default, defaultHue);

  private void ShowWheel() => Show(offerType2Wheel, defaultHue);

  private void ShowExtraCurrency() => Show(offerType3ExtraCurrency, extraCurrencyHue);

  /// <summary>
  /// Has no icon of its own: it borrows the default one and is told apart by the hue of the extra
  /// currency offer.
  /// </summary>
  private void ShowBuilding() => Show(offerType1Default, extraCurrencyHue);

  /// <summary>
  /// At most the icon that was passed stays active; null hides all three, as ResetToDefaults wants
  /// until an offer is known.
  /// </summary>
  private void Show(SceneObject? icon, float hue) {
    offerButtonBg.SetHue(hue);
    offerType1Default.Active = icon == offerType1Default;
    offerType2Wheel.Active = icon == offerType2Wheel;
    offerType3ExtraCurrency.Active = icon == offerType3ExtraCurrency;
  }

  private void SpecialOfferButtonClick() {
    // Opens the offer without booking it, so a look through the button costs no showing and no
    // pause; nothing opens when none runs.
    Offers.ShowOfferIfRuning();
    ListaTopScript.StopAutoplay();
    ButtonClick.Report(this);
  }
}
