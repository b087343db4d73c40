/*
 * Plays the wheel popups in a whole game that stands in the city, with a data folder of its own
 * and a provider that only remembers reminders. A test opens a wheel through Spinner, presses its
 * buttons, lets game time run and compares the profile with what the popup showed. Popups close
 * and prizes arrive as time runs, so the waits between the steps are part of what is checked.
 * Dispose also judges: a report left in the game fails the test.
 */
using System.Xml.Linq;
using Morvane.Game.City.Status;
using Morvane.Game.City.Wheel;
using Morvane.Game.Data;
using Morvane.Game.Data.Products;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Outside.Notifications;
using Morvane.Game.Tester.City;
using Morvane.Game.Wheels;
using Morvane.Game.Wheels.Popups;
using Morvane.Tests.Game.Shop;

namespace Morvane.Tests.Game.Wheels;

public sealed class WheelPopupTests : IDisposable {
  private readonly DataFolder _data = new();
  private readonly Reminders _reminders = new();
  private StartedGame _game;

  public WheelPopupTests() => _game = new StartedGame(_data.Path, new() { Notifications = _reminders }).ToCity();

  private static UserProfileVo Profile => StartedGame.Profile;
  private static WheelPopupView Wheel => Spinner.Wheel;

  /// <summary>
  /// The report check comes last, so that the game and its folder are cleaned up even when it
  /// fails.
  /// </summary>
  public void Dispose() {
    _game.Dispose();
    _data.Dispose();
    Assert.Empty(_game.Reports);
  }

  /// <summary>The number that the disc's own picture has under the pointer.</summary>
  private static int PaintedUnderPointer(SceneObject disc) {
    // Reads the numbers from the picture itself, not from the wheel's list, so a disc that is
    // painted in another order than the engine counts is found out.
    var numbers = XDocument.Load(ContentFolder.Path($"art/{disc.Get<Image>()!.Picture!.Name}.svg")).Descendants()
      .Where(element => element.Name.LocalName == "text");
    // IEEERemainder folds the difference into -180 to 180, so whole turns drop out: a disc at
    // -2268 and a number painted at 252 differ by -2520, seven full turns, which gives 0.
    return int.Parse(numbers.MinBy(number => Math.Abs(Math.IEEERemainder(disc.LocalTurn - TurnOf(number), 360)))!.Value);

    // The turn stands on the group two levels above the text. Cutting off "rotate(" and the last
    // bracket leaves "36" of "rotate(36)", so the attribute must hold one whole number and nothing
    // else.
    static int TurnOf(XElement number) => int.Parse(number.Parent!.Parent!.Attribute("transform")!.Value["rotate(".Length..^1]);
  }

  /// <param name="status">The first of a look of the lucky wheel; 0 for the golden one.</param>
  [Theory]
  [InlineData(0), InlineData(1), InlineData(4), InlineData(7), InlineData(10), InlineData(13), InlineData(16), InlineData(19), InlineData(22)]
  public void Every_field_pays_what_the_list_says_beside_the_number_under_the_pointer(int status) {
    // Status 1 is played as the game starts, without a call.
    if (status > 1) CityTools.SetStatus(status);
    List<int> fields = [];
    // Fields may repeat, so it spins until all ten have come up at least once.
    while (fields.Distinct().Count() < 10) {
      if (status == 0) _game.Offer<DealOfFunPopUpView>();
      else _game.TakeFreeSpin();
      long before = Profile.SoftCurrency;
      Wheel.SpinButton.Press();
      if (status == 0) _game.Pay();
      _game.WaitForWin();
      // Must be read before the back key, which closes the win and the wheel under it together.
      fields.Add(PaintedUnderPointer(Wheel._WheelEngine.BodyWheel));
      string listed = Wheel._Items.Single(row => row._TextNumberLeft.Text == $"{fields[^1]}").Amount.Text;
      ScreenHolder.Instance.NavigationBackClicked();
      Assert.Equal(listed, $"${Profile.SoftCurrency - before:#,##0}");
      Assert.Null(StartedGame.Popup);
    }
    // The first four draws are the same in each look, the golden one included; other tests count
    // on field 1 coming first.
    Assert.Equal([1, 5, 3, 2], fields[..4]);
  }

  /// <summary>
  /// Status 3 raises the prizes but keeps the disc, while status 4 brings a new disc too, and the
  /// banner tells which of the two has happened.
  /// </summary>
  [Theory, InlineData(3, "CITY STATUS UPGRADED", "wheels/0/disc"), InlineData(4, "WHEEL UPGRADED", "wheels/1/disc")]
  public void A_new_status_shows_the_old_prizes_first_and_only_once(int status, string banner, string disc) {
    CityTools.SetStatus(status);
    LuckyWheelButtonScript.Instance.SpinButton.Press();
    var wheel = (LuckyWheelPopUpView)Wheel;
    // One second in, the old prizes still stand beside the banner; after eight more the new ones
    // have been counted up.
    _game.Run(1);
    Assert.Equal(wheel.GetCurrencyById(1, previousStatus: true), wheel._Items[0]._TextHelper._currentNumber);
    Assert.Equal((banner, true), (wheel._NotificationText.Text, wheel._NotificationText.Object.ActiveInTree));
    _game.Run(8);
    Assert.Equal(wheel.GetCurrencyById(1, previousStatus: false), wheel._Items[0]._TextHelper._currentNumber);
    Assert.Equal(disc, wheel._WheelEngine.BodyWheel.Get<Image>()!.Picture!.Name);

    wheel.Close();
    _game.TakeFreeSpin();
    Assert.False(wheel._NotificationText.Object.ActiveInTree);
  }

  [Fact]
  public void An_open_wheel_can_show_its_last_upgrade_again_and_a_banner_of_any_words() {
    CityTools.SetStatus(4);
    _game.TakeFreeSpin();
    var wheel = (LuckyWheelPopUpView)Wheel;
    // Each entry holds the refresh to call, whether the old prizes come back first, and whether
    // the old disc is shown burning. Only an upgrade of the wheel burns one.
    foreach (var (refresh, showsOldPrizes, burns) in ((Action, bool, bool)[])[
      (wheel.RefreshWheelUpgrd, true, true), (wheel.RefreshStatusUpgrd, true, false), (wheel.RefreshNormal, false, false),
    ]) {
      // Lets the showing before this one come to its end, so that its leftovers are not taken for
      // the next one's.
      _game.Run(8);
      refresh();
      Assert.Equal(wheel.GetCurrencyById(1, showsOldPrizes), wheel._Items[0]._Currency);
      _game.Run(2);
      Assert.Equal(burns, wheel._OldWheelImage.Object.Active);
      if (burns) Assert.Equal(CityStatusProgressSingleton.Instance.Graphics().GetWheel(0).spriteAll, wheel._OldWheelImage.Picture);
    }

    wheel.AnimateFireworks("WELL DONE");
    // The banner must still stand at 3.4 seconds and be gone at 3.6.
    _game.Run(3.4);
    Assert.Equal(("WELL DONE", true), (wheel._NotificationText.Text, wheel._NotificationText.Object.ActiveInTree));
    _game.Run(.2);
    Assert.False(wheel._NotificationText.Object.ActiveInTree);
  }

  [Fact]
  public void The_button_keeps_its_look_in_a_state_that_has_none() {
    var button = LuckyWheelButtonScript.Instance;
    button.SetState(LuckyWheelButtonScript.STATE_DEAL_OF_FUN);
    // The state itself changes, but the containers stay as the state before had them.
    Assert.Equal((LuckyWheelButtonScript.STATE_DEAL_OF_FUN, true, false),
      (button.GetState(), button.WheelContainer.Active, button.RespinContainer.Active));
  }

  [Fact]
  public void The_joker_friend_throws_a_fifth_of_the_hourly_income_until_he_is_sent_away() {
    long before = Profile.SoftCurrency;
    JokerFriendScript.Activate();
    JokerFriendScript.ActionCollectHourlyBonus();
    JokerFriendScript.Deactivate();
    JokerFriendScript.ActionCollectHourlyBonus();
    _game.Run(5);
    // A fifth of 2,500,000 is 500,000. It is paid once though the bonus was collected twice,
    // because the second time came after Deactivate.
    Assert.Equal(("2,500,000", before + 500_000), (LuckyWheelButtonScript.GetHourlyIncome(), Profile.SoftCurrency));
    Assert.False(JokerFriendScript.IsJokerFriendDeactiveZone());
  }

  [Fact]
  public void A_free_spin_that_was_not_turned_is_ready_again_after_a_restart() {
    _game.TakeFreeSpin();
    ScreenHolder.Instance.NavigationBackClicked();
    // Opening the wheel has used up the bonus, and the back key must not leave the player with no
    // popup while the spin is unturned.
    Assert.False(LuckyWheelButtonScript.IsReady() || StartedGame.Popup == null);
    _game.Dispose();
    // Kept in _game, so that Dispose ends this second game and reads its reports.
    _game = new StartedGame(_data.Path).ToMenu();
    Assert.True(LuckyWheelButtonScript.IsReady());
  }

  [Theory, InlineData(3), InlineData(8), InlineData(11)]
  public void A_spin_pays_once_whenever_all_popups_are_closed(double seconds) {
    long before = Profile.SoftCurrency;
    _game.TakeFreeSpin();
    // Five presses in a row must still count as one spin.
    for (int press = 0; press < 5; press++) Wheel.SpinButton.Press();
    _game.Run(seconds);
    // The given seconds put this at different moments after the press; the prize must be paid in
    // full and once at each of them.
    ScreenHolder.Instance.CloseAllPopups();
    _game.Run(15);
    Assert.Equal((before + 8_000_000, 1, false), (Profile.SoftCurrency, Profile.SpinCollected, LuckyWheelButtonScript.IsReady()));
    Assert.Null(StartedGame.Popup);
  }

  [Fact]
  public void The_wheel_goes_with_its_win_also_when_another_popup_has_covered_that() {
    _game.TakeFreeSpin();
    Wheel.SpinButton.Press();
    _game.WaitForWin();
    ScreenHolder.Instance.ShowScreen<AllwaysOnlinePopupView>();
    ScreenHolder.Instance.ClosePopup<AllwaysOnlinePopupView>();
    // Collect must close the wheel along with the win, though the win was covered and uncovered in
    // between.
    Assert.IsType<WheelWinPopUpView>(StartedGame.Popup)._Collect.Press();
    Assert.Null(StartedGame.Popup);
  }

  [Fact]
  public void A_spin_that_is_bought_while_its_wheel_was_closed_brings_the_wheel_back() {
    _game.Offer<DealOfFunPopUpView>();
    // The first row's prize is the one to expect, as the first spin stops at field 1.
    long best = Wheel._Items[0]._Currency, before = Profile.SoftCurrency;
    Wheel.SpinButton.Press();
    // The second press must not buy again: at the end one product is owned and no paid one is left
    // waiting.
    Wheel.SpinButton.Press();
    Wheel.Close();
    _game.Pay();
    _game.WaitForWheel();
    // The spin is paid for but not turned, so the wheel may not be closed now.
    Assert.False(Wheel.CanClose());
    Wheel.SpinButton.Press();
    _game.WaitForWin();
    ScreenHolder.Instance.NavigationBackClicked();
    Assert.Equal((before + best, 1, 0), (Profile.SoftCurrency, Profile.ProductsOwnedList.Count, Profile.PaidGoods.Count));
  }

  [Fact]
  public void The_back_key_leaves_a_golden_wheel_only_once_it_stands_and_its_win_comes_all_the_same() {
    _game.Offer<DealOfFunPopUpView>();
    var wheel = Wheel;
    long best = wheel._Items[0]._Currency, before = Profile.SoftCurrency;
    wheel.SpinButton.Press();
    _game.Pay();
    _game.Run(2);
    ScreenHolder.Instance.NavigationBackClicked();
    // Two seconds after the payment the wheel is still turning, and the back key does nothing.
    Assert.Same(wheel, StartedGame.Popup);
    _game.RunUntil(() => wheel.WonField.Active, 15);
    ScreenHolder.Instance.NavigationBackClicked();
    // The wheel is closed before its win popup has come; the win must then open by itself and pay.
    _game.Run(2);
    Assert.Null(StartedGame.Popup);
    _game.WaitForWin();
    ScreenHolder.Instance.NavigationBackClicked();
    _game.Run(5);
    Assert.Equal(before + best, Profile.SoftCurrency);
    Assert.Null(StartedGame.Popup);
  }

  [Fact]
  public void A_golden_wheel_with_nothing_to_sell_can_only_be_closed() {
    AllDefinitions.InAppPurchases = new WithoutDeals();
    ScreenHolder.Instance.ShowScreen<DealOfFunPopUpView>();
    _game.Run(3);
    // With no product there is no price to ask, so the button is hidden as well as locked, and the
    // rows show 0.
    Assert.False(Wheel.SpinButton.Interactable || Wheel._SpinButton.Active || Wheel._ArrowAnimation.Active);
    Assert.All(Wheel._Items, row => Assert.Equal(0, row._Currency));
    Wheel.CloseButton.Press();
    Assert.Null(StartedGame.Popup);
    Assert.Contains(_game.Reports, report => report.Contains("needs at least 1 product"));
    // The report was expected here, and Dispose would fail on it.
    _game.Reports.Clear();
  }

  [Fact]
  public void Each_free_spin_takes_back_the_last_reminders_and_sets_eleven_new_ones() {
    _game.TakeFreeSpin();
    Wheel.Close();
    _game.TakeFreeSpin();
    // Reminders of other kinds have lower keys and are left out.
    var waiting = _reminders.Waiting.Where(reminder => reminder.Key > 300_000).OrderBy(reminder => reminder.Key).ToList();
    // Only the eleven keys of the second spin may wait, 300,022 to 300,032; one left over from the
    // first would show up as an extra key.
    Assert.Equal(Enumerable.Range(300_022, 11), waiting.Select(reminder => reminder.Key));
    Assert.Equal([20, 23, 29, 53, 56, 80, 83, 107, 131, 167, 215],
      waiting.Select(reminder => Math.Round((reminder.Value.ToUniversalTime() - Clock.Utc).TotalHours)));
  }

  [Theory, InlineData(false, 168, 204), InlineData(true, 72, 144)]
  public void The_joker_friend_stays_then_offers_to_come_back_then_is_gone(bool isFree, int stays, int offers) {
    var joker = JokerFriendScript.Instance;
    if (isFree) ScreenHolder.Instance.ShowScreen<JokerFriendFreeActionView>();
    if (StartedGame.Popup is JokerFriendFreeActionView offer) offer.ActiveButton.Press();
    else JokerFriendScript.Activate();
    Assert.Equal((isFree ? 1 : 0, 9_000), (Profile.JokerFriendFreeActivations, LuckyWheelButtonScript.GetTimeToHourBonus()));
    // The calls run in order, each from where the last one left the clock. For 168 and 204 they
    // look at hours 167, 169, 203 and 205, one hour to each side of both limits.
    Assert.Equal([(true, false), (false, true), (false, true), (false, false)],
      [After(stays - 1), After(2), After(offers - stays - 2), After(2)]);
    Assert.Equal(72_000, LuckyWheelButtonScript.GetTimeToHourBonus());

    (bool, bool) After(int hours) {
      Clock.Skip(hours * 3600);
      _game.Run(1.1);
      return (joker.ActiveContainer.Active, joker.NonActiveContainer.Active);
    }
  }

  private sealed class WithoutDeals : InAppPurchases {
    public override IReadOnlyList<GameProductVo> GetAllGameProducts() =>
      [.. base.GetAllGameProducts().Where(product => product.CategoryId != ProductCategoryIds.CATEGORY_OFFER_DEAL_OF_FUN)];
  }

  /// <summary>
  /// Keeps what would be waiting on a device: a new reminder with the same key replaces the old
  /// one, and a cancelled one is gone.
  /// </summary>
  private sealed class Reminders : INotificationProvider {
    public Dictionary<int, DateTime> Waiting { get; } = [];

    public void Initialize() { }
    public void DeInitialize() { }
    public void Cancel(int id) => Waiting.Remove(id);
    public void CancelAll() => Waiting.Clear();
    public void SendNotification(int id, string title, string text, DateTime showTime) => Waiting[id] = showTime;
  }
}
