using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Outside.Store;

namespace Morvane.Game.Shop.Store;

/// <summary>Names a product and its price, and asks whether the player wants it.</summary>
[ScreenViewPath("StoreWindow")]
public sealed class StoreWindowView : ScreenView {
  private const float PictureHeight = 116;
  private const int TillWaits = 0, TillRings = 1;

  /// <summary>Nobody has read the question sooner: whoever presses then still means what stood there before.</summary>
  private const double ReadSeconds = .7;

  private Action<bool>? _answered;
  private bool _isPaying;
  private double _asked;

  public SceneObject Panel;
  public AnimationBasic Till;
  public Image ProductImage;
  public Label ProductText, PriceText;
  public Button BuyButton, CloseButton;

  /// <summary>One of these stands below the product: no money is taken; the store is at work; it didn't work.</summary>
  public SceneObject Question, Waiting, Failure;

  /// <param name="answered">Told once: whether the player buys.</param>
  public void SetParams(StoreOrder order, string price, Action<bool> answered) {
    (ProductText.Text, PriceText.Text, _answered) = (order.Title, price, answered);
    ProductImage.Picture = Pictures.Get(order.Picture);
    ProductImage.SetNativeSize();
    ProductImage.Object.LocalScale = new(new Vector2(PictureHeight / ProductImage.Object.Size.Y), 1);
    Show(Question);
  }

  public override void SetSampleParams() => SetParams(new("", "", "2,500,000 COINS", "kit/coins-4"), "$0.99", _ => { });

  public override void FadeIn() {
    _asked = Clock.UnscaledNow;
    PopupEntrance.ScaleIn(Panel);
  }

  /// <summary>However it closes, the store gets its answer.</summary>
  public override void FadeOut() {
    base.FadeOut();
    Answer(isBought: false);
  }

  public override bool CanClose() => !_isPaying;

  public void ShowFailure() {
    Till.PlayOnIndex(TillWaits);
    Show(Failure);
  }

  public void EndPayment() {
    if (_isPaying) Close();
  }

  protected override void OnCreate() {
    BuyButton.Click.Add(BuyButtonClick);
    BuyButton.Shape = _ => Clock.UnscaledNow > _asked + ReadSeconds;
    CloseButton.Click.Add(CloseButtonClick);
  }

  private void BuyButtonClick() {
    ButtonClick.Report(this);
    SoundModelNew.Instance.Play("purchase");
    Till.PlayOnIndex(TillRings);
    Show(Waiting);
    Answer(isBought: true);
  }

  private void CloseButtonClick() => ButtonClick.Close(this);

  private void Answer(bool isBought) => Once.Take(ref _answered)?.Invoke(isBought);

  private void Show(SceneObject state) {
    _isPaying = state == Waiting;
    BuyButton.Interactable = state == Question;
    CloseButton.Object.Active = !_isPaying;
    foreach (SceneObject other in new[] { Question, Waiting, Failure }) other.Active = other == state;
  }
}
