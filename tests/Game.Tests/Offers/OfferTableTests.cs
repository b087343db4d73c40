/*
 * Checks for each offer of the game when it may come, which popup it opens and how long it then
 * stays away. The ids come from the game's own definitions, and Rows says for each how to reach
 * its state and how to leave it by one step. The test runs Allow, shows the offer, lets the pause
 * pass in a second run and runs Forbid last, on top of all that. Since an offer may be refused by
 * chance, a question is put many times before the answer counts as no.
 */
using Morvane.Game.City.Screen;
using Morvane.Game.Data.Products;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Offers;
using Morvane.Game.Outside.Config;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Wheels;
using static Morvane.Game.Data.Machines.SlotsFactory;
using static Morvane.Game.Offers.OfferIds;

namespace Morvane.Tests.Game.Offers;

/// <summary>Every offer: a state in which it comes, the nearest one in which it doesn't, and the pause after it.</summary>
public sealed class OfferTableTests : IDisposable {
  /// <summary>
  /// Pauses are in seconds. Throws is how often an offer is asked for before it counts as refused:
  /// one that comes once in twenty times would be missed by all 200 throws in about 35 of a million
  /// tests.
  /// </summary>
  private const int Hour = 3_600, Throws = 200;

  /// <param name="Allow">Null for an offer that can never come.</param>
  /// <param name="Forbid">One step away from the state in which it comes; null for one that always does.</param>
  private sealed record Row(Action<StartedGame>? Allow, Action? Forbid, int Pause);

  /// <summary>
  /// The actions look up Player and Config when they run, so they reach the game of the current
  /// test. Forbid starts from the state after the offer was shown: the gold devil's two showings
  /// make three with the test's own. Limits are tested at their edge: a piggy bank of 50,000,000 is
  /// full, and one coin less is not.
  /// </summary>
  private static readonly Dictionary<string, Row> Rows = new() {
    [BEST_DEAL] = new(HadCoins, () => Player.CreditBestDealMaxAchieved++, 0),
    [SPECIAL_OFFER] = new(Anywhere, () => Show(SPECIAL_OFFER_BIG), 12 * Hour),
    [SPECIAL_OFFER_BIG] = new(Anywhere, () => Show(SPECIAL_OFFER), 12 * Hour),
    [RESPIN_OFFER] = new(Anywhere, null, 0),
    [DEAL_OF_FUN] = new(Anywhere, () => Show(SPECIAL_OFFER), 12 * Hour),
    [JOKER_FRIEND] = new(_ => Player.SessionCounter = 2, JokerFriendScript.Activate, 0),
    [JOKER_FRIEND_FREE] = new(null, () => (Player.SessionCounter, Config.JokerFriendFreeActivation) = (2, true), 0),
    [CHOOSE_3] = new(Anywhere, null, 0),
    [PIGGY_FULL] = new(_ => Player.CreditsInPiggyBank = 50_000_000, () => Player.CreditsInPiggyBank--, 600),
    [CROSS_PROMO] = new(Promote, () => Config.CrossPromoEnabled = false, 0),
    [MYSTERY_OFFER] = new(At(SlotDefAngelNew), () => Bought(ProductCategoryIds.CATEGORY_OFFER_ANGEL_BOX), 0),
    [OFFER_BOOKS] = new(At(SlotDefBooks), () => Show(OFFER_BOOKS_V2), 12 * Hour),
    [OFFER_BOOKS_V2] = new(At(SlotDefBooks6), () => Choose(SlotDefSizzling6), 12 * Hour),
    [OFFER_DEVIL] = new(At(SlotDefDevil), () => Choose(SlotDefAngelNew), 0),
    [OFFER_DEVIL_GOLD] = new(At(SlotDefDevil), () => Show(OFFER_DEVIL_GOLD, times: 2), 0),
    [OFFER_SOCIAL] = new(At(SlotDefSocialGrandmaster), () => Choose(SlotDefMultiplay), 0),
    [OFFER_BUILDING] = new(InCity, () => Player.PlayerLevel = 16, 48 * Hour),
    [OFFER_EXTRA_CURRENCY] = new(InCity, () => ScreenHolder.Instance.ShowScreen<MainMenuScreenView>(), 48 * Hour),
    [BEST_DEAL_BIG] = new(HadCoins, () => Show(BEST_DEAL_HUGE), 900),
    [BEST_DEAL_MEGA] = new(HadCoins, () => Show(BEST_DEAL_BIG), 900),
    [BEST_DEAL_HUGE] = new(HadCoins, () => Show(BEST_DEAL_MEGA), 900),
  };

  private readonly DataFolder _data = new();
  /// <summary>
  /// AssertPause replaces it with a later run on the same folder.
  /// </summary>
  private StartedGame _game;

  public OfferTableTests() => _game = new StartedGame(_data.Path).ToMenu();

  public void Dispose() {
    _game.Dispose();
    _data.Dispose();
  }

  /// <summary>
  /// Taken from the game and not from Rows, so a new offer without a row fails at the lookup
  /// instead of going untested.
  /// </summary>
  public static TheoryData<string> Ids => [.. InAppPurchases.GetSpecialOfferDefinitions().Select(offer => offer.SpecialOfferId)];

  private static UserProfileVo Player => StartedGame.Profile;
  private static ServerConfingVO Config => ServerModel.Instance.CurrentServerConfig;

  [Theory, MemberData(nameof(Ids))]
  public void It_comes_in_its_state_and_keeps_its_pause(string id) {
    Row row = Rows[id];
    SpecialOfferDefinition offer = InAppPurchases.GetSpecialOfferDefinitions().First(offer => offer.SpecialOfferId == id);
    row.Allow?.Invoke(_game);
    Assert.Equal(row.Allow is not null, MayCome(id));

    if (row.Allow is null) {
      // It is passed over, and only its row can tell the pause.
      Assert.False(Offer(id));
      // With no showing to measure from, the pause is read from the single basic condition in the
      // first group.
      Assert.Equal(row.Pause, offer.Condition![0].OfType<ConditionBasic>().Single()._TimeSaveZone);
    } else {
      Assert.True(Offer(id));
      Assert.IsType(offer.Screen, StartedGame.Popup);
      ScreenHolder.Instance.CloseAllPopups();
      if (row.Pause > 0) AssertPause(id, row);
      Assert.True(MayCome(id));
    }

    // Runs for an offer without Allow too: the free joker must stay away even in session 2 with
    // its activation switched on.
    row.Forbid?.Invoke();
    Assert.Equal(row.Forbid is null, MayCome(id));
    Assert.Empty(_game.Reports);
  }

  /// <summary>The pause outlasts the run.</summary>
  private void AssertPause(string id, Row row) {
    // The second run starts 60 seconds before the pause ends, and Run(65) carries it past the end.
    // For a pause of 600 that is a refusal from second 540 and a yes after 605. Allow is repeated
    // because a new run doesn't keep such things as the chosen machine or the open screen.
    DateTime shown = Clock.Utc;
    _game.Dispose();
    _game = new StartedGame(_data.Path, date: shown.AddSeconds(row.Pause - 60)).ToMenu();
    row.Allow!(_game);
    Assert.False(MayCome(id));
    _game.Run(65);
  }

  /// <summary>
  /// Any stops at the first yes, so a no always stands for 200 refusals.
  /// </summary>
  private static bool MayCome(string id) => Enumerable.Range(0, Throws).Any(_ => SpecialOfferManager.Instance.CanCreate(id));

  /// <summary>
  /// Unlike MayCome it really opens the popup, and stops at the first that comes. Quiet is off for
  /// these throws only.
  /// </summary>
  private static bool Offer(string id) {
    Quiet.IsOn = false;
    bool came = Enumerable.Range(0, Throws).Any(_ => SpecialOfferManager.Instance.CreateOfferIfPossible(0, id));
    Quiet.IsOn = true;
    return came;
  }

  /// <summary>
  /// Asserts that the offer came, for otherwise a Forbid that relies on the showing would prove
  /// nothing.
  /// </summary>
  private static void Show(string id, int times = 1) {
    for (int i = 0; i < times; i++) {
      Assert.True(Offer(id));
      ScreenHolder.Instance.CloseAllPopups();
    }
  }

  /// <summary>
  /// Empty but not null, since a null Allow marks an offer that can never come.
  /// </summary>
  private static void Anywhere(StartedGame game) { }

  /// <summary>
  /// The limit itself still counts: BEST_DEAL comes at 200,000,000 and no longer at 200,000,001.
  /// </summary>
  private static void HadCoins(StartedGame game) => Player.CreditBestDealMaxAchieved = Sales.TopOfSmallestDeal;

  private static Action<StartedGame> At(string machine) => _ => Choose(machine);

  private static void Choose(string machine) => LevelScreenView.Instance._CurrentSlotsDefinition = GetDefinition(machine)!;

  private static void Bought(string category) => Player.ProductsOwnedList.Add(new() { CategoryId = category, Session = Player.SessionCounter });

  /// <summary>
  /// Level 17 is the lowest for the building, as its Forbid shows by going to 16. The second of
  /// game time lets the screen open.
  /// </summary>
  private static void InCity(StartedGame game) {
    Player.PlayerLevel = 17;
    ScreenHolder.Instance.ShowScreen<CityBuilderScreenView>();
    game.Run(1);
  }

  /// <summary>
  /// Switched on and given one item to promote; the row's Forbid then takes back just the switch.
  /// </summary>
  private static void Promote(StartedGame game) {
    Config.CrossPromoEnabled = true;
    Config.CrossPromoItems = [new() { PackageName = "another.game", Reward = 1, UrlCustomLink = "https://example.org" }];
  }
}
