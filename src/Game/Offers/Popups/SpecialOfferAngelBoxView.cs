/*
 * Sells a box through three stages: shut and on offer, opening while the coins are counted, and
 * open until the player collects. ShowDetails sets the first stage and keeps the coin value, and
 * OnBought starts the second. The end of the count calls Revealed, which brings the collect
 * button, and CollectClick closes the popup. FadeOut then sends the coins to the balance in the
 * top bar. m_AnimationInProgress ties these steps together: it is raised in OnBought and lowered
 * only in FadeOut.
 */
using Morvane.Game.Data.Products;
using Morvane.Game.Effects.Particles;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Shop.Products;
using Morvane.Game.Shop.Rewards;

namespace Morvane.Game.Offers.Popups;

/// <summary>A box whose coins are known only when it has opened. They are the player's from the payment on; this only shows them.</summary>
[ScreenViewPath("SpecialOffer/SpecialOfferAngelBoxPopup")]
public sealed class SpecialOfferAngelBoxView() : FamilyOfferView(OfferIds.MYSTERY_OFFER, ProductCategoryIds.CATEGORY_OFFER_ANGEL_BOX) {
  private const double CountSeconds = 7, CountDelay = 1;
  private const int Shut = 0, Opening = 1, Open = 2, RainOrder = 30;

  private long m_Credit;
  /// <summary>
  /// True from the opening until FadeOut, so it outlasts the count: it also tells FadeOut that
  /// there are coins to fly, and the animation handler which idle to play.
  /// </summary>
  private bool m_AnimationInProgress;
  private SceneObject? _rain;

  public Button CollectButton;
  public TextHelper PrizeText;
  public SceneObject Particle1, Particle2;
  public AnimationBasic AnimationBasic;

  /// <summary>Spouts coins for as long as they are counted.</summary>
  public ParticleEmitter Fountain;

  /// <summary>What is seen before the purchase, and after it.</summary>
  public SceneObject Offered, Bought;

  public override bool CanClose() => !m_AnimationInProgress;

  public override void NavigationBackClicked() {
    // Back means collect, and only once Revealed has brought the button; before the purchase and
    // during the count it does nothing.
    if (CollectButton.Object.Active) CollectClick();
  }

  public override void FadeOut() {
    base.FadeOut();
    if (_rain != null) _rain.Destroy();
    // A box that was closed unopened has the flag down, so no coins fly from it.
    if (!m_AnimationInProgress) return;
    m_AnimationInProgress = false;
    PrizeText.SetNumber(0);
    // Revealed stops this sound too, but the popup may fade before the count has ended.
    SoundModelNew.Instance.StopSfx(AudioConstants.Coins_count);
    EffectHelper.Instance.FlyCoins(m_Credit, PrizeText.Object.Position, CoinBalance.Goal);
  }

  protected override void ShowDetails(PriceInfo info) {
    _PriceText.Text = $"FOR {info.Price}";
    // OnBought and FadeOut get no price info, so the amount for the count and the flight is kept
    // here.
    m_Credit = info.CoinsValue;
    CollectButton.Object.Active = Particle1.Active = Particle2.Active = Bought.Active = false;
    CloseButton.Object.Active = Offered.Active = true;
    AnimationBasic.PlayOnIndex(Shut, force: true);
  }

  protected override void OnBought() {
    // The flag is still down on this path, so FadeOut flies nothing and the other popup alone
    // shows the coins.
    if (!IsOpened) {
      // Something has closed or covered the box while the store was at work.
      Close();
      PurchaseRewardPopupView.Show(m_Credit);
      return;
    }
    m_AnimationInProgress = Bought.Active = true;
    CloseButton.Object.Active = Offered.Active = false;
    AnimationBasic.PlayOnIndex(Opening, force: true);
    SoundModelNew.Instance.Play("offer_box_opens");
    PrizeText.CountUp(m_Credit, CountSeconds, CountDelay);
    // The same delay holds back the count, so sound and fountain start with the first coins, after
    // 1 second; the count then takes 7 more.
    After(CountDelay, LidSprang);
  }

  protected override void OnCreate() {
    base.OnCreate();
    CollectButton.Click.Add(CollectClick);
    PrizeText.SIGNAL_ANIMATION_TEXT_COMPLETED.Add(Revealed);
    // Each clip that ends starts an idle, which starts itself again at its own end: Open after a
    // purchase, Shut before one.
    AnimationBasic.SIGNAL_ANIMATION_COMPLETED.Add(box => box.PlayOnIndex(m_AnimationInProgress ? Open : Shut, force: true));
  }

  private void LidSprang() {
    SoundModelNew.Instance.Play(AudioConstants.Coins_count);
    Fountain.Play();
  }

  private void Revealed() {
    // A count that reports its end after FadeOut must not bring rain and buttons to a box that is
    // going.
    if (!m_AnimationInProgress) return;
    SoundModelNew.Instance.StopSfx(AudioConstants.Coins_count);
    SoundModelNew.Instance.Play(AudioConstants.Coins_counted);
    // Kept in a field because FadeOut has to destroy it.
    _rain = EffectHelper.Instance.ShowParticlesCoinsFall();
    _rain.SetParent(Object, keepPlace: false);
    _rain.Order = RainOrder;
    CollectButton.Object.Active = Particle1.Active = Particle2.Active = true;
  }

  private void CollectClick() {
    ReportClick();
    Close();
  }
}
