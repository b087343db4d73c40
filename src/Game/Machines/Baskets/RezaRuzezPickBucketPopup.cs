/*
 * Runs a picking game whose result is settled before the first click. InitBeforeShow draws the
 * winning kind and the number of picks, and queues all fruits in the order they will appear. Each
 * click takes the next fruit from that queue, whichever basket it hits, and sends it to its
 * container. When the pick count is reached, ShowFinalAnimation schedules the winner's frame, the
 * remaining baskets and the prize window, whose button closes the popup. InitBeforeShow has to run
 * before each showing.
 */
using System.Collections;
using Morvane.Game.Effects.Particles;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Machines.Baskets;

/// <summary>
/// The player opens baskets until he has three fruits of a kind. Then these leap, the other baskets show what they held, and a window
/// brings the prize.
/// </summary>
public sealed class RezaRuzezPickBucketPopup : SlotPopup {
  private const string PickSound = "basket_open", WinnerSound = "9f1faff9-3e77-4e28-a34c-52f37387611c";
  private const long BetWithoutMachine = 10;
  private const double FadeSeconds = .4, RevealAfter = .85, NextBasket = .04, WindowAfter = 1.3;
  private const double WindowSeconds = .5, TestDelay = 2;
  private const float Missed = .55f;

  public List<Button> BasketList = [];

  /// <summary>What lies in each basket that wasn't picked.</summary>
  public List<Image> FruitsList = [];

  /// <summary>One for each kind, the cheapest first.</summary>
  public List<FruitContainerScript> FruitContainers = [];
  public Picture FruitSprite1, FruitSprite2, FruitSprite3, FruitSprite4, FruitSprite5;

  /// <summary>Fly out of a basket that is picked.</summary>
  public ParticleEmitter Leaves;

  /// <summary>Behind the last window.</summary>
  public Image BgImage;
  public SceneObject PanelEnd;
  public Image WinningFruit;
  public TextHelper WinCreditText;
  public Button _winClaimButton;

  private int TryCountWin, TryCountCurrent, WinSymbol;
  /// <summary>
  /// Holds the picks first, then what the other baskets contain; BasketClick and ShowFinalAnimation
  /// both draw from its front, one entry for each basket.
  /// </summary>
  private Queue<int> AllSymbolsList = [];
  private bool _isWin;
  private MasterEngine engine;

  private FruitContainerScript Winner => FruitContainers[WinSymbol - 1];

  public void InitBeforeShow(MasterEngine engine, int multiplier) {
    this.engine = engine;
    WinSymbol = RezaRuzezRules.PrepareWinSymbol(multiplier);
    (_isWin, TryCountCurrent) = (false, 0);
    // At least the three winning fruits are picked; the eight decoys, two of each losing kind,
    // allow up to 3 + 8 = 11 picks before a win.
    TryCountWin = Randomizer.Range(RezaRuzezRules.FruitsToWin, RezaRuzezRules.MostPicks + 1);
    AllSymbolsList = new(RezaRuzezRules.PrepareSymbolList(WinSymbol, TryCountWin));
    PrepareBaskets();
    InitFruitContainers();
    _winClaimButton.Interactable = BgImage.Object.Active = PanelEnd.Active = false;
  }

  protected override void OnCreate() {
    base.OnCreate();
    WinCreditText.SetPrefix("$");
    _winClaimButton.Click.Add(ShowFinalWinWindowComplete);
    foreach (var basket in BasketList) basket.Click.Add(() => BasketClick(basket));
  }

  protected override IEnumerator OnShow() {
    // An automatic test makes no picks: the flag blocks clicks, and the final starts after the
    // delay with the whole queue left for the baskets.
    if (LevelEngineBoss.Instance.IS_AUTO_TEST_MODE && !_isWin) {
      _isWin = true;
      Tweens.Pause(TestDelay, this).OnComplete(ShowFinalAnimation);
    }
    yield return null;
  }

  private void PrepareBaskets() {
    foreach (var basket in BasketList) (basket.Interactable, basket.Object.Opacity, basket.Object.Active) = (true, 1, true);
    foreach (var fruit in FruitsList) fruit.Object.Active = false;
  }

  private void InitFruitContainers() {
    // Without an engine the bet is 10, so kind 3 pays 10 * 10 * 3 = 300.
    long bet = engine == null ? BetWithoutMachine : engine.SpinBet;
    for (int i = 0; i < FruitContainers.Count; i++) FruitContainers[i].Init(RezaRuzezRules.PrizeOf(i + 1, bet));
  }

  private void BasketClick(Button button) {
    if (_isWin || !button.Interactable) return;
    ButtonClick.Report(this);
    SoundModelNew.Instance.Play(PickSound);
    Open(button);
    Leaves.Origin = Leaves.Object.ToLocal(button.Object.ToWorldPoint(Vector2.Zero));
    Leaves.Play();
    FruitContainers[AllSymbolsList.Dequeue() - 1].AddFruit(button.Object.Position);
    _isWin = ++TryCountCurrent >= TryCountWin;
    if (_isWin) ShowFinalAnimation();
  }

  private static Tween Open(Button basket) {
    // Blocks a second click while the basket still fades, and marks it as opened for
    // ShowFinalAnimation.
    basket.Interactable = false;
    return basket.Object.FadeTo(0, FadeSeconds).OnComplete(() => basket.Object.Active = false);
  }

  private void ShowFinalAnimation() {
    // Waits 1.2 seconds so that the last fruit has landed before its kind is framed.
    double at = FruitContainerScript.WaySeconds;
    var reveal = Tweens.Sequence().InsertCallback(at, FrameWinner);
    at += RevealAfter;
    // Fixed before the loop moves the time on: 1.2 + .85 + 1.3 = 3.35 seconds. After three picks,
    // 22 of 25 baskets remain; the last starts to open at 2.05 + 22 * .04 = 2.93 and is gone at
    // 3.33, just before the window.
    reveal.InsertCallback(at + WindowAfter, () => ShowFinalWinWindow(Winner.WinCredits));
    reveal.InsertCallback(at, () => SoundModelNew.Instance.Play(AudioConstants.wild_posuvak));
    foreach (var (basket, fruit) in BasketList.Zip(FruitsList)) {
      if (!basket.Interactable) continue;
      at += NextBasket;
      SetFruitTextureByType(fruit, AllSymbolsList.Dequeue());
      (fruit.Object.Active, fruit.Object.Opacity) = (true, 0);
      reveal.Insert(at, Open(basket)).Join(fruit.Object.FadeTo(Missed, FadeSeconds));
    }
    reveal.For(this);
  }

  private void SetFruitTextureByType(Image fruit, int type) =>
    fruit.Picture = type switch { 1 => FruitSprite1, 2 => FruitSprite2, 3 => FruitSprite3, 4 => FruitSprite4, 5 => FruitSprite5, _ => null };

  private void FrameWinner() {
    // A losing kind may have stopped one fruit short and still show its mark.
    foreach (var container in FruitContainers) container.OneMissing.Active = false;
    Winner.Cheer();
    SoundModelNew.Instance.Play(WinnerSound);
  }

  private void ShowFinalWinWindow(long winCredit) {
    // Keeps an earlier sum out of sight while the panel grows; the count starts once it has full
    // size.
    WinCreditText.SetText("");
    SetFruitTextureByType(WinningFruit, WinSymbol);
    BgImage.Object.Active = PanelEnd.Active = true;
    SoundModelNew.Instance.Play(AudioConstants.Prize);
    PanelEnd.LocalScale = Vector3.Zero;
    Tweens.Sequence()
      .Append(PanelEnd.ScaleTo(1, WindowSeconds).Ease(Eases.OutBack))
      .InsertCallback(WindowSeconds, () => SetFinalWinCredit(winCredit))
      .Named(MasterEngine.TweensId);
  }

  private void SetFinalWinCredit(long winCredit) => FinalCount.Start(WinCreditText, winCredit, _winClaimButton);

  private void ShowFinalWinWindowComplete() {
    if (!_winClaimButton.Interactable) return;
    _winClaimButton.Interactable = false;
    ButtonClick.Report(this);
    ClosePopup();
  }
}
