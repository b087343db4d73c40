using Morvane.Engine.Input;
using Morvane.Engine.Window;
using Morvane.Game.City.Screen;
using Morvane.Game.City.Wheel;
using Morvane.Game.Data;
using Morvane.Game.Data.Machines;
using Morvane.Game.Data.Products;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Services.Notifications;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Products;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tournaments.Popups;
using Morvane.Game.Tournaments.Records;
using Morvane.Game.Wheels;
using Morvane.Game.Wheels.Popups;
using Morvane.Tests.Game.Shop;
using Morvane.Tests.Game.Tournaments;
using static Morvane.Tests.Game.Fixtures.Pcs;

namespace Morvane.Tests.Game.App;

/// <summary>Whatever Anna does at two PCs, she has the same game at both in the end, with all that she has bought.</summary>
public sealed class CourseTests : IDisposable {
  private const int Hour = 3600;

  /// <summary>What she must end with: coins besides those she began with and bought, packs of coins, and her level.</summary>
  private sealed record Course(long Earned, int Packs, int Level, Action<Pcs> Play);

  private static readonly Dictionary<string, Course> All = new() {
    ["bought on one while the other stands idle for hours"] = new(100, 1, 1, pcs => {
      pcs.Session("desk", AsAnna, Win(100));
      pcs.Session("sofa", AsAnna);
      pcs.Meanwhile("desk", () => pcs.Session("sofa", Buy), Idle(3 * Hour));
    }),
    ["bought a second pack on one while the other stands idle for hours"] = new(107, 2, 1, pcs => {
      pcs.Session("desk", AsAnna, Win(100), Buy);
      pcs.Session("sofa", AsAnna);
      pcs.Meanwhile("desk", () => pcs.Session("sofa", Buy, Win(7)), Idle(3 * Hour));
    }),
    ["bought on one, then played on at the other, which had stood open"] = new(150, 2, 1, pcs => {
      pcs.Session("desk", AsAnna, Win(100), Buy);
      pcs.Session("sofa", AsAnna);
      pcs.Meanwhile("desk", () => pcs.Session("sofa", Buy), Win(50), Idle(Hour));
    }),
    ["bought while the folder is away, and played on at the other"] = new(140, 1, 1, pcs => {
      pcs.Session("desk", AsAnna, Win(100));
      pcs.Session("sofa", AsAnna);
      pcs.Session("desk", WithoutCloud, Buy);
      pcs.Session("sofa", [.. Enumerable.Repeat(Win(1), 40)]);
    }),
    ["bought on both while the folder is away, and played on at one"] = new(140, 2, 1, pcs => {
      pcs.Session("desk", AsAnna, Win(100));
      pcs.Session("sofa", AsAnna);
      pcs.Session("desk", WithoutCloud, Buy);
      pcs.Session("sofa", WithoutCloud, Buy, Win(40));
    }),
    ["bought on a third, which had fallen behind and is never started again"] = new(100, 2, 1, pcs => {
      pcs.Session("laptop", AsAnna, Buy);
      pcs.Session("sofa", AsAnna);
      pcs.Meanwhile("laptop", () => pcs.Session("sofa", Win(100)), Buy);
    }),
    ["connected from a new laptop after an evening as a guest"] = new(100, 1, 3, pcs => {
      pcs.Session("desk", AsAnna, Win(100), Reach(3), Buy);
      pcs.Session("sofa", Win(70), Win(70), Win(70), Win(70), Idle(5 * Hour));
    }),
    ["connected from a new laptop where the guest has bought something"] = new(100, 2, 3, pcs => {
      pcs.Session("desk", AsAnna, Win(100), Reach(3), Buy);
      pcs.Session("sofa", Buy, Idle(Hour));
    }),
    ["connected a guest who has bought something to a player who never has"] = new(902_000_000, 1, 3, pcs => {
      pcs.Session("desk", AsAnna, Win(902_000_000), Reach(3));
      pcs.Session("sofa", Buy);
    }),
    ["turned the wheel and closed the game before the prize was collected, while the other stands idle for hours"] = new(8_000_100, 0, 1, pcs => {
      pcs.Session("desk", AsAnna, Win(100));
      pcs.Session("sofa", AsAnna);
      pcs.Meanwhile("desk", () => pcs.Session("sofa", _ => Ledger.Owe(8_000_000)), Idle(3 * Hour));
    }),
    ["played on at the desk, which had stood open in the lobby for an hour"] = ByTurns(2, Stay, After(1)),
    ["played on at the desk, which had stood open in the city for a night"] = ByTurns(2, ToCity, After(10)),
    ["played on at the desk, which had stood open at a machine for an hour"] = ByTurns(2, ToMachine, After(1)),
    ["played on at the desk, where the shop had stood open for an hour"] = ByTurns(2, ToShop, After(1)),
    ["played on at the desk, where the shop had stood open over a machine"] = ByTurns(2, game => ToShop(game.ToMachine()), After(1)),
    ["played on at the desk, where the lucky wheel had stood open for an hour"] = ByTurns(2, ToWheel, After(1)),
    ["played on at a laptop whose lid was closed on the open game"] = ByTurns(2, Stay, WakeUp),
    ["played on at a laptop whose lid was closed on a machine"] = ByTurns(2, ToMachine, WakeUp),
    ["played on at a laptop whose lid was closed on the lucky wheel"] = ByTurns(2, ToWheel, WakeUp),
    ["played for a week at two PCs that both stand open"] = ByTurns(6, Stay, After(10)),
    ["played on at the desk, where a win had waited to be collected"] = new(1_000_200_550 - AllDefinitions.Onboarding.START_CREDIT, 0, 45, pcs => {
      pcs.Session("desk", AsAnna);
      pcs.Session("sofa", AsAnna);
      pcs.Leave = LeaveWin;
      pcs.Meanwhile("desk", () => pcs.Session("sofa", Win(500)), After(1), Win(50));
    }),
    ["played on at the desk, where a prize had waited to be collected"] = new(8_000_550, 0, 1, pcs => {
      pcs.Session("desk", AsAnna);
      pcs.Session("sofa", AsAnna);
      pcs.Leave = LeavePrize;
      pcs.Meanwhile("desk", () => pcs.Session("sofa", Win(500)), After(1), Win(50));
    }),
    ["twenty starts without a spin"] = new(500, 0, 3, pcs => {
      pcs.Session("sofa", AsAnna, LogOut);
      pcs.Session("desk", AsAnna, Reach(3), Win(500));
      for (int start = 0; start < 20; start++) pcs.Session("sofa");
    }),
    ["logged out and back with another player between"] = new(130, 2, 2, pcs => {
      pcs.Session("desk", AsAnna, Win(100), Buy, LogOut, Win(30), Reach(2), Buy);
      pcs.Session("desk", game => Connect(game, "Ben"), Win(9000), Buy, LogOut);
      pcs.Session("sofa", game => Connect(game, "Ben"), Win(1), LogOut);
    }),
  };

  private readonly Pcs _pcs = new();

  public static TheoryData<string> Names => [.. All.Keys];

  public void Dispose() => _pcs.Dispose();

  [Theory, MemberData(nameof(Names))]
  public void Both_PCs_end_with(string course) {
    var (earned, packs, level, play) = All[course];
    play(_pcs);
    foreach (string pc in new[] { "desk", "sofa", "desk", "sofa" }) _pcs.Session(pc, AsAnna);
    foreach (string pc in new[] { "desk", "sofa" }) _pcs.Session(pc, _ => {
      UserProfileVo anna = StartedGame.Profile;
      Assert.Equal((earned, packs, level), (anna.SoftCurrency - AllDefinitions.Onboarding.START_CREDIT - packs * PackOfCoins, anna.ProductsOwnedList.Count, anna.PlayerLevel));
    });
  }

  [Fact]
  public void What_was_bought_on_one_brings_as_much_on_the_other() {
    const long savings = 90_000_000;
    _pcs.Session("desk", AsAnna);
    _pcs.Session("sofa", AsAnna);
    _pcs.Session("desk", WithoutCloud, _ => StartedGame.Profile.CreditsInPiggyBank = savings, game => Buy(game, GameProductIds.PIGGY_BANK_BREAK1));
    _pcs.Session("sofa", WithoutCloud, Buy, Win(1));
    foreach (string pc in new[] { "sofa", "desk" }) _pcs.Session(pc);
    _pcs.Session("sofa", _ =>
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT + savings + PackOfCoins + 1, StartedGame.Profile.SoftCurrency));
  }

  [Fact]
  public void A_tournament_runs_on_for_a_player_who_has_played_elsewhere_meanwhile() {
    _pcs.Session("desk", AsAnna);
    _pcs.Session("sofa", AsAnna);
    _pcs.Leave = game => game.Join().Lead().Run(10);
    _pcs.Meanwhile("desk", () => _pcs.Session("sofa", Win(500)), game => {
      Clock.Skip(600);
      game.Run(10);
      PressSpace(game);
      Assert.Equal(ETournamentState.RUNNING, League.Junior.State);
      Assert.InRange(League.Junior.TimeLeft, 900, 1190);
      Assert.True(League.Junior.IsUserPlaying());
      Assert.IsType<SocialSelectionPopupView>(StartedGame.Popup);   // the way back to it
      Assert.True(League.Logic.State.IsSelecting);   // or its result would wait until that is closed
    });
  }

  private static long PackOfCoins => PurchaseHelper.GetCreditsValueByGameProductId(GameProductIds.SHOP_ITEM_1, getOnlyBaseIntervalValue: false);

  private static void AsAnna(StartedGame game) {
    if (CloudDatabase.IsAnonymous) Connect(game, "Anna");
  }

  private static void LogOut(StartedGame game) => UserModel.Instance.SocialLogOut();

  private static void Buy(StartedGame game) => Buy(game, GameProductIds.SHOP_ITEM_1);

  private static void Buy(StartedGame game, string product) {
    game.ToStore();
    PurchaseScript.Instance.BuyProductById(product, callback: null);
    game.Pay();
  }

  private static void WithoutCloud(StartedGame game) => GameSettings.Current.Troubles["Cloud"] = Trouble.Fails;

  private static Action<StartedGame> Win(long coins) => _ => Earn(coins, experience: 10);

  private static Action<StartedGame> Reach(int level) => _ => (StartedGame.Profile.PlayerLevel, StartedGame.Profile.ExperienceTotal) = (level, level * 1000);

  private static Course ByTurns(int evenings, Action<StartedGame> leave, Action<StartedGame> comeBack) => new(100 + evenings * 7_800_000, 0, 1, pcs => {
    pcs.Session("desk", AsAnna, Win(100));
    pcs.Session("sofa", AsAnna);
    pcs.Leave = leave;
    pcs.ByTurns(evenings, comeBack, Win(7_800_000));
  });

  private static void Stay(StartedGame game) => game.Run(5);

  private static void ToCity(StartedGame game) {
    ScreenHolder.Instance.ShowScreen<CityBuilderScreenView>();
    game.Run(5);
  }

  private static void ToWheel(StartedGame game) {
    ToCity(game);
    LuckyWheelButtonScript.Instance.SpinButton.Press();
    game.Run(130);
    Assert.IsType<LuckyWheelPopUpView>(StartedGame.Popup);
  }

  private static void ToShop(StartedGame game) {
    ScreenHolder.Instance.ShowScreen<ShopPopupView>();
    game.Run(5);
  }

  private static void ToMachine(StartedGame game) => game.ToMachine().Run(5);

  /// <summary>Wins five bets of 50,000.</summary>
  private static void LeaveWin(StartedGame game) {
    game.ToKnownMachine(SlotsFactory.SlotDefMultiplay);
    game.Next(5);
    game.RunUntil(() => MasterEngine.Ins is { IsWin: true, WaitsForPress: true });
    game.Run(10);
  }

  private static void LeavePrize(StartedGame game) {
    ScreenHolder.Instance.ShowScreen<WheelWinPopUpView>(prize => prize.InitOverride(8_000_000, WheelPopupView.SPIN));
    game.Run(130);
  }

  private static Action<StartedGame> After(int hours) => game => {
    for (; hours > 0; hours--) {
      Clock.Skip(Hour - 10);
      game.Run(10);
    }
    PressSpace(game);
  };

  private static void WakeUp(StartedGame game) {
    Clock.Skip(10 * Hour);
    Desktop.WokeUp.Dispatch();
    Pointer.Enqueue(new(InputKind.Move));
    game.Run(.2);
    PressSpace(game);
  }

  /// <summary>It would spin, but first the player is brought to where he left off.</summary>
  private static void PressSpace(StartedGame game) {
    Pointer.Enqueue(new(InputKind.Key, Key: "Space"));
    Pointer.Enqueue(new(InputKind.KeyRelease, Key: "Space"));
    game.Run(2);
    Assert.Equal((true, "WELCOME BACK"), (Notices.Instance.Notice.Object.Active, Notices.Instance.NoticeTitle.Text));
    Assert.True(LevelScreenView.OpenMachine == null);   // it would hold on to the profile of before
  }

  private static Action<StartedGame> Idle(double seconds) => game => {
    for (double rest = seconds; rest > 0; rest -= 60) {
      Clock.Skip(59);
      game.Run(1);
    }
  };
}
