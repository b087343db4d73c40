/*
 * Gives a returning player free spins on a slot machine. OnCreate gathers the four buttons once,
 * and each Init deals machines out to them and shows either the single tile or the three. A click
 * looks up the machine dealt to that button, writes the spins to the profile and opens the
 * machine. Closing the popup grants nothing.
 */
using Morvane.Game.Data.Machines;
using Morvane.Game.Data.Products;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Offers.Popups;

/// <summary>Welcomes a player back with free spins: on one machine, or on the one that he picks of three.</summary>
[ScreenViewPath("SpecialOffer/FreeSpinsGamesPopup")]
public sealed class SpecialOfferFreeSpins : ScreenView {
  private const float IconSize = 186, FigureAboveMiddle = .16f;

  private Button[] _buttons = [];
  private string[] _slotIds = [];

  public SceneObject Panel, OneSlotHolder, ThreeSlotsHolder;
  public Button OneSlotButton, ThreeSlotsButton1, ThreeSlotsButton2, ThreeSlotsButton3, CloseButton;
  public Label CountText;

  /// <summary>
  /// Worked out anew at each reading, from the hours since the last login: 7,200 seconds count as
  /// 2. The caption and the grant both read it, so they agree as long as the delay stays the same.
  /// </summary>
  private static int Count =>
    IntervalHelper.GetBaseValue(UserModel.Instance.LastLoginDelaySeconds / TimeSpan.SecondsPerHour,
      AllDefinitions.InAppPurchases.FreeSpinsCount());

  public override void Init() {
    base.Init();
    OneSlotHolder.Active = Randomizer.Value() >= .5f;
    ThreeSlotsHolder.Active = !OneSlotHolder.Active;
    CountText.Text = $"WELCOME BACK! HERE ARE {Count} FREE SPINS";
    // Ids without a definition are dropped first, because ShowIcon and the spins need a machine
    // that exists.
    string[] playable = Randomizer.ShuffleArraySafe(
      Array.FindAll(AllDefinitions.InAppPurchases.FreeSpinsAllowedSlots, id => SlotsFactory.GetDefinition(id) is not null));
    // With three machines the four buttons get 0, 1, 2, 0; the repeat isn't seen, as button 0 has
    // a holder of its own. With two, the three tiles show 1, 0, 1. At least one machine is needed,
    // since the remainder is taken by their count.
    _slotIds = [.. _buttons.Select((_, i) => playable[i % playable.Length])];
    for (int i = 0; i < _buttons.Length; i++) ShowIcon(_buttons[i].Object.Find("Window/Icon")!.Get<Image>()!, _slotIds[i]);
  }

  public override void FadeIn() => PopupEntrance.DropIn(Panel, "offer_welcome");

  protected override void OnCreate() {
    _buttons = [OneSlotButton, ThreeSlotsButton1, ThreeSlotsButton2, ThreeSlotsButton3];
    // The id is read at the click and not here, so handlers added once follow the machines of the
    // latest Init.
    foreach (var (i, button) in _buttons.Index()) button.Click.Add(() => SlotButtonClick(_slotIds[i]));
    CloseButton.Click.Add(CloseClick);
  }

  /// <summary>A tall tile shows its figure, which stands a little above its middle.</summary>
  private static void ShowIcon(Image icon, string slotId) {
    icon.Picture = Pictures.Get(SlotsFactory.GetDefinition(slotId)!._SpriteIconURL);
    // The width is made 186 and the height keeps its proportion: 372 by 744 becomes 186 by 372.
    // The next line then shifts it by (186 - 372) * .16 = -29.76, while a square picture stays at
    // 0.
    icon.Object.Size = icon.Picture.Size * (IconSize / icon.Picture.Size.X);
    icon.Object.At = new(0, (IconSize - icon.Object.Size.Y) * FigureAboveMiddle);
  }

  private void SlotButtonClick(string slotId) {
    ButtonClick.Report(this);
    // The spins are written before the machine is opened, with a bet that fits this machine and
    // nothing won so far.
    ProfileHelper.FreeSpinsSet(slotId, Count, InAppPurchases.FreeSpinsActualBet(slotId), totalWin: 0);
    LevelScreenView.OpenSlot(slotId);
  }

  private void CloseClick() => ButtonClick.Close(this);
}
