using Morvane.Engine.Input;
using Morvane.Engine.Play;
using Morvane.Engine.Window;
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.City.Screen;
using Morvane.Game.City.Wheel;
using Morvane.Game.Data;
using Morvane.Game.Data.Machines;
using Morvane.Game.Data.Products;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Machines.Devil;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Services.Notifications;
using Morvane.Game.Services.Updates;
using Morvane.Game.Shop.Chests;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Products;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Tournaments.Popups;
using Morvane.Game.Tournaments.Records;
using Morvane.Game.Wheels;
using Morvane.Game.Wheels.Popups;
using Morvane.Tests.Game.Machines;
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
    ["bought on a third while the folder is away, and only looked in there since"] = new(100, 1, 1, pcs => {
      pcs.Session("laptop", AsAnna);
      pcs.Session("sofa", AsAnna);
      pcs.Session("laptop", WithoutCloud, Buy);
      pcs.Session("sofa", Win(100));
      using StartedGame laptop = pcs.SwitchOn("laptop");
      laptop.RunUntil(() => UserModel.Instance._isProfileInitialized);   // closed before it could hand out the goods again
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
    ["played on at the desk, which was started before the shared folder was there"] = new(150, 0, 1, pcs => {
      pcs.Session("desk", AsAnna);
      pcs.Session("sofa", AsAnna, Win(100));
      using StartedGame desk = pcs.Start("desk", """ "Troubles": { "Cloud": "Fails" }, """);
      GameSettings.Current.Troubles.Clear();
      desk.Run(10);
      PressSpace(desk);
      Win(50)(desk);
      desk.Run(1);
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

  /// <summary>Each ends with something that he does after all else has gone to the cloud, and tells what it leaves in the profile.</summary>
  private static readonly Dictionary<string, (Action<StartedGame> Take, Func<object> Trace)> AllSteps = new() {
    ["a free spin that loses"] = (game => {
      Jackpots.FreeSpins = 10;
      game.ToKnownMachine(SlotsFactory.SlotDefSizzlingJackpotSmallNew);
      Win(500)(game);
      game.Run(10);
      game.Next(0);
      game.Run(5);
    }, () => Jackpots.FreeSpins),
    ["the chest that makes all chests richer"] = (game => {
      StartedGame.Profile.ChestAdOpenedInLevelCount = 4;
      ScreenHolder.Instance.ShowScreen<ChestAdRewardPopup>();
      game.Run(1);
      ((ChestAdRewardPopup)StartedGame.Popup!).ChestsContainer.Children[0].Get<ChestAdUI>()!.Button.ActiveButton.Press();
      game.RunUntil(() => StartedGame.Popup is PurchaseRewardPopupView);
      game.Run(10);
      AutomaticTest.PressOn(StartedGame.Popup!.Object);
      game.Run(5);
    }, () => StartedGame.Profile.ChestAdLevel),
    ["a duel whose end he has seen"] = (game => {
      game.ToKnownMachine(SlotsFactory.SlotDefDevil);
      DevilTests.ToDuel(game, "lost");
      while (StartedGame.Popup is DevilPlayView view) {
        AutomaticTest.PressOn(view.Object);
        game.Run(10);
      }
    }, () => (Devil.DevilTotalWins, Devil.BankrotMiniGame)),
    ["the press that promises coins for the next version"] =
      (_ => UpdateMediator.Instance.OnUpdateButtonClick(), () => StartedGame.Profile.UpdateCanBeRewardedVersion),
  };

  private readonly Pcs _pcs = new();

  public static TheoryData<string> Names => [.. All.Keys];

  public static TheoryData<string> Steps => [.. AllSteps.Keys];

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

  [Theory, MemberData(nameof(Steps))]
  public void What_neither_wins_nor_spends_coins_is_done_at_the_other_PC_too(string step) {
    var (take, trace) = AllSteps[step];
    object? before = null, after = null;
    _pcs.Session("desk", AsAnna);
    _pcs.Session("sofa", AsAnna, _ => before = trace(), take, _ => after = trace());
    Assert.NotEqual(before, after);
    _pcs.Session("desk", _ => Assert.Equal(after, trace()));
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

  [Fact]
  public void Whoever_comes_back_while_the_folder_is_away_has_his_whole_evening_in_the_end() {
    using var data = new DataFolder();
    string half = Path.Combine(data.Path, "half"), whole = Path.Combine(data.Path, "whole");
    _pcs.Session("desk", AsAnna);
    _pcs.Session("sofa", AsAnna);
    _pcs.Meanwhile("desk", () => {
      _pcs.Session("sofa", Win(500));
      Copy(_pcs.Cloud, half);
      _pcs.Session("sofa", Win(70_000));
      Copy(_pcs.Cloud, whole);
    }, game => {
      Copy(half, _pcs.Cloud);
      game.Run(10);
      WithoutCloud(game);
      PressSpace(game);
      Copy(whole, _pcs.Cloud);
      GameSettings.Current.Troubles.Clear();
      game.Run(10);
      PressSpace(game);
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT + 70_500, StartedGame.Profile.SoftCurrency);
    });
  }

  [Fact]
  public void Whoever_plays_is_left_in_peace_while_somebody_else_plays_his_game_elsewhere() {
    string sofas = OnItsWay(Idle(60), Win(500));
    _pcs.Session("desk", game => {
      for (int second = 0; second < 120; second++) {
        Move(game);
        if (second == 100) Copy(sofas, _pcs.Cloud);
      }
      ToShop(game);
      game.Run(30);
      Move(game);
      Assert.Equal((AllDefinitions.Onboarding.START_CREDIT, true), (StartedGame.Profile.SoftCurrency, StartedGame.Popup is ShopPopupView));
      ScreenHolder.Instance.CloseAllPopups();
      game.Run(10);
      PressSpace(game);   // he has been away
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT + 500, StartedGame.Profile.SoftCurrency);
    });
  }

  [Fact]
  public void A_gift_that_is_laid_ready_beside_an_open_game_stays_with_whoever_plays_on() {
    _pcs.Session("desk", AsAnna);
    _pcs.Session("desk", game => {
      game.Run(10);
      string file = Directory.GetFiles(_pcs.Cloud, CloudDatabase.DataId + "*").Single();
      CloudDatabase.UserData copy = CloudDocument.Read(File.ReadAllText(file))!;
      copy.a = """{"as":5000000}""";
      File.WriteAllText(file, CloudDocument.Write(copy, CloudDatabase.DataId, unixSeconds: 0, isSocialNode: true));
      game.Run(10);
      Move(game);
      Win(500)(game);
    });
    foreach (string pc in new[] { "sofa", "desk" }) _pcs.Session(pc, AsAnna, _ =>
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT + 5_000_500, StartedGame.Profile.SoftCurrency));
  }

  [Fact]
  public void A_start_writes_nothing_while_an_evening_may_be_on_its_way_into_the_folder() {
    _pcs.Session("desk", AsAnna);
    string copy = Directory.GetFiles(_pcs.Cloud).Single(file => File.ReadAllText(file).Contains("soc")), before = File.ReadAllText(copy);
    using StartedGame game = _pcs.Start("desk");
    game.Run(20);
    Assert.Equal(before, File.ReadAllText(copy));
  }

  [Fact]
  public void What_was_played_is_in_the_folder_as_soon_as_nobody_has_moved_for_five_seconds() {
    _pcs.Session("desk", game => {
      game.ToMachine().Run(20);
      for (int moves = 1; moves <= 4; moves++) {   // whenever the folder was looked at last
        game.Run(10);
        for (int move = 0; move < moves; move++) Move(game);
        Earn(coins: 1, experience: 10);
        game.Run(4.5);
        CloudDatabase.UserData copy = CloudDocument.Read(File.ReadAllText(Directory.GetFiles(_pcs.Cloud).Single()))!;
        Assert.Equal(StartedGame.Profile.SoftCurrency, UserModel.ReadProfile(copy.Data).SoftCurrency);
      }
    });
  }

  [Fact]
  public void The_press_that_has_woken_the_PC_counts_for_a_guest() {
    _pcs.Session("desk", game => {
      game.ToKnownMachine(SlotsFactory.SlotDefMultiplay);
      var at = Pointer.ToPixel(SceneNames.Middle(MasterEngine.Ins.ListaBot.InfoButton.Object));
      Pointer.Enqueue(new(InputKind.Press, at));
      game.Run(.05);
      Desktop.WokeUp.Dispatch();
      game.Run(.05);
      Pointer.Enqueue(new(InputKind.Release, at));
      game.Run(2);
      Assert.NotNull(StartedGame.Popup);
    });
  }

  [Fact]
  public void What_was_bought_at_an_open_game_comes_into_the_folder_again_when_another_PC_has_written_over_it() {
    string sofas = OnItsWay(Win(1), Win(1));
    _pcs.Session("desk", Buy, game => {
      game.Run(10);
      StartedGame.Profile.Save();   // as time does
      game.Run(2);
      Copy(sofas, _pcs.Cloud);
      game.Run(130);
      Copy(_pcs.Cloud, sofas);
    });
    Copy(sofas, _pcs.Cloud);   // the desk is never closed
    _pcs.Session("sofa", game => game.Run(5), _ => Assert.Single(StartedGame.Profile.ProductsOwnedList));
  }

  [Fact]
  public void Free_spins_that_were_taken_at_an_open_game_wait_at_the_other_PC() {
    using var data = new DataFolder();
    string sent = Path.Combine(data.Path, "sent");
    _pcs.Session("sofa", AsAnna);
    _pcs.Session("desk", AsAnna);
    _pcs.Session("desk", game => {
      game.Run(10);
      ProfileHelper.FreeSpinsSet(SlotsFactory.SlotDefMultiplay, spinsToSet: 10, bet: 1000, totalWin: 0);
      game.Run(130);
      Copy(_pcs.Cloud, sent);
    });
    Copy(sent, _pcs.Cloud);   // the desk is never closed
    _pcs.Session("sofa", _ => Assert.True(ProfileHelper.FreeSpinsHasAny(SlotsFactory.SlotDefMultiplay)));
  }

  [Fact]
  public void Whoever_comes_back_goes_on_with_his_evening_also_when_the_folder_had_answered_too_late() {
    string sofas = OnItsWay(Win(30), Win(500));
    var folder = new SleepyFolder(_pcs.Cloud);
    using var game = new StartedGame(_pcs.FolderOf("desk"), new() { Cloud = folder }).ToMenu();
    game.Run(10);
    folder.IsAsleep = true;
    Win(30)(game);
    game.Run(60);
    Assert.False(folder.IsAsleep);
    Copy(sofas, _pcs.Cloud);
    game.Run(10);
    PressSpace(game);
  }

  [Fact]
  public void What_was_bought_beside_an_accounts_first_copy_comes_to_it() {
    using var data = new DataFolder();
    string desks = Path.Combine(data.Path, "desk's");
    _pcs.Session("desk", Win(100), AsAnna);
    Copy(_pcs.Cloud, desks);
    Directory.Delete(_pcs.Cloud, recursive: true);
    _pcs.Session("sofa", AsAnna);   // before the folder has brought the desk's copy
    _pcs.Session("sofa", _ => Copy(desks, _pcs.Cloud), Buy, game => game.Run(10));
    _pcs.Session("desk", game => game.Run(5), _ => Assert.Single(StartedGame.Profile.ProductsOwnedList));
  }

  /// <summary>An evening at the sofa, of which the folder has brought nothing to the desk yet. Returns what the folder is going to hold.</summary>
  private string OnItsWay(params Action<StartedGame>[] evening) {
    string before = _pcs.FolderOf("folder before"), after = _pcs.FolderOf("folder after");
    _pcs.Session("desk", AsAnna);
    _pcs.Session("sofa", AsAnna);
    Copy(_pcs.Cloud, before);
    _pcs.Session("sofa", evening);
    Copy(_pcs.Cloud, after);
    Copy(before, _pcs.Cloud);
    return after;
  }

  private static SizzlingJackpotCollectingVo Jackpots =>
    StartedGame.Profile.SizzlingJackpotCollectings.OfMachine(SlotsFactory.SlotDefSizzlingJackpotSmallNew);

  private static DevilFeatureGameVo Devil => StartedGame.Profile.DevilFeatureGames.OfMachine(SlotsFactory.SlotDefDevil);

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
    for (int hour = 0; hour < hours; hour++) {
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

  private static void Move(StartedGame game) {
    Pointer.Enqueue(new(InputKind.Move));
    game.Run(1);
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

  /// <summary>Its disk has to start turning, so the answer to a write comes later than the game waits for it.</summary>
  private sealed class SleepyFolder(string path) : ICloudStore {
    private readonly CloudFolder _folder = new(path);

    public bool IsAsleep { get; set; }

    public Task Start() => _folder.Start();

    public Task<CloudUser> SignIn() => _folder.SignIn();

    public Task<string?> Read(string node) => _folder.Read(node);

    public Task PutAside(string node, string document) => _folder.PutAside(node, document);

    public async Task Write(string node, string document) {
      await _folder.Write(node, document);
      if (IsAsleep) await Patience.Wait(15);
      IsAsleep = false;
    }
  }
}
