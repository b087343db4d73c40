using System.Globalization;
using Morvane.Game.Data.Products;
using Morvane.Game.Effects.Sequences;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.Shop.Coins;

/// <summary>A pack of coins in the shop: what it holds, what comes on top, what it costs.</summary>
public sealed class ShopItemScript : Component {
  /// <summary>From the opening until the totals begin to grow.</summary>
  public const double SecondsToCount = 1.5;

  /// <summary>The fourth pack counts longer than its place says: it is the one to look at.</summary>
  private const int LongestCount = 3;

  private const float HeapSinks = 30;

  private Sequence? _opening;
  private long m_CreditsBaseValue, m_CreditsTotalValue;
  private int m_productIndex;

  public readonly Signal<ShopItemScript, string> SignalButtonClick = new();

  public string GameProductId = "";
  public WideningRow Row;
  public Image MainImage;

  /// <summary>Stands beside the buy button while this pack is chosen.</summary>
  public Picture PackPicture;

  public Picture NormalSprite, SelectedSprite;
  public CoinShowAnimation coinsAnimation;
  public Label CoinsText, BonusText, PriceText;
  public SceneObject Bonus, Chosen;
  public TextHelper TotalText;
  public Button Button;

  /// <summary>Fills the row until it is counted: it sinks as the total comes.</summary>
  public SceneObject Heap;

  /// <summary>The ribbon of the best packs; the others have an empty one.</summary>
  public SceneObject BestDeal;

  public void InitProduct(string gameProductId, int productIntdex) {
    (GameProductId, m_productIndex) = (gameProductId, productIntdex);
    GameProductVo product = PurchaseHelper.GetGameProductById(gameProductId)!;
    PriceInfo info = PurchaseHelper.GetLocalizedPriceStringByGameProcutId(product);
    m_CreditsBaseValue = PurchaseHelper.GetCreditsValueByGameProductId(gameProductId, getOnlyBaseIntervalValue: true);
    m_CreditsTotalValue = info.CoinsValue;
    PriceText.Text = info.Price;
    CoinsText.Text = StringHelper.FormatCurrency(m_CreditsBaseValue, prefix: false);
    BonusText.Text = string.Create(CultureInfo.InvariantCulture, $"{product.PercBonus * 100:G7}%");
  }

  public void SetIsSelected(bool isSelected) {
    MainImage.Picture = isSelected ? SelectedSprite : NormalSprite;
    Chosen.Active = isSelected;
  }

  public void PrepateForAnimations() {
    _opening?.Kill();
    Row.Close();
    coinsAnimation.Hide();
    Heap.At = default;
    TotalText.SetNumber(0);
    Bonus.Active = TotalText.Object.Active = BestDeal.Active = false;
  }

  public void StartAnimation() => _opening = Tweens.Sequence()
    .Insert(.5, Row.Open())
    .InsertCallback(1.1, () => Bonus.Active = TotalText.Object.Active = true)
    .Insert(1.1, Unfold(Bonus, .2, Eases.Default))
    .Insert(SecondsToCount - .08, Heap.MoveYTo(-HeapSinks, .3))
    .InsertCallback(SecondsToCount, CountUp)
    .InsertCallback(3.5, () => BestDeal.Active = true)
    .Insert(3.5, Unfold(BestDeal, .4, Eases.OutBackBy(1.6f)));

  protected override void OnCreate() => Button.Click.Add(OnButtonClick);

  private void OnButtonClick() => SignalButtonClick.Dispatch(this, GameProductId);

  private void CountUp() {
    coinsAnimation.Show();
    TotalText.SetNumberWithAnimation(m_CreditsTotalValue, .3 + .3 * m_productIndex + (m_productIndex == LongestCount ? .6 : 0));
  }

  private static Tween Unfold(SceneObject thing, double seconds, Ease ease) {
    thing.LocalScale = new(1, 0, 1);
    return thing.ScaleYTo(1, seconds).Ease(ease);
  }
}
