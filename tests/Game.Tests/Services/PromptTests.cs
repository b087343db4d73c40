/*
 * Checks the popups that the server configuration brings up: updates and their reward, promoted
 * games, and the consent screen with its links. Start writes the configuration and the settings
 * into the data folder and then opens a game at the menu; a test that calls it twice keeps its
 * profile, as after a restart. Show opens a popup and lets it settle, and the tests press its
 * buttons and compare coins, open popups and reported faults. Pictures come from a small local web
 * server.
 */
using System.Net;
using Morvane.Engine.Window;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Services.Consent;
using Morvane.Game.Services.CrossPromotion;
using Morvane.Game.Services.Updates;
using Morvane.Game.Shop.Rewards;
using Morvane.Tests.Game.Foundation;

namespace Morvane.Tests.Game.Services;

/// <summary>What the game asks of the player because the configuration says so.</summary>
public sealed class PromptTests : IDisposable {
  /// <summary>
  /// Members of a JSON object without its braces, which Start adds. "first" stands after "second"
  /// on purpose, so that priority and not position must decide; "foreign" and "later" are to be
  /// ruled out by country and session.
  /// </summary>
  private const string TwoGames = """
    "CrossPromoEnabled": true, "CrossPromoItems": [
      { "PackageName": "second", "Reward": 3, "Priority": 2 }, { "PackageName": "first", "Reward": 5, "Priority": 1 },
      { "PackageName": "foreign", "AllowedCountries": ["Klingon"] }, { "PackageName": "later", "StartFromSession": 99 }]
    """;

  private readonly DataFolder _data = new();

  private static long Coins => StartedGame.Profile.SoftCurrency;
  /// <summary>
  /// The rewards in the configuration are counted in hours of income, so a reward of 4 pays four
  /// times this.
  /// </summary>
  private static long Hour => ProfileHelper.GetIncomecHourlyCreditsBasic();
  private static int Popups => ScreenHolder.Instance._openedPopups.Count;

  public void Dispose() => _data.Dispose();

  [Fact]
  public void An_update_that_was_accepted_pays_once_when_the_new_version_runs() {
    const string update = """ "UpdateRequiredVersion": 121, "UpdateReward": 4 """;
    using (var game = Start(update, version: "1.2.0")) {
      Assert.True(UpdateMediator.Instance.TryToShowUpdateVersionWindow());
      Show<UpdateVersionPopupView>(game).CloseButton.Press();
      // Closing the popup accepts nothing: the version that can be rewarded stays at the largest
      // long, which no running version reaches.
      Assert.Equal((0, long.MaxValue), (Popups, StartedGame.Profile.UpdateCanBeRewardedVersion));
      Show<UpdateVersionPopupView>(game).UpdateButton.Press();
      // The update is accepted now, but the old version still runs, so nothing is paid yet.
      Assert.False(UpdateMediator.Instance.TryToShowRewardFromUpdate());
    }
    // Version 1.2.1 is the 121 that the configuration requires, so the update is no longer offered
    // and its reward falls due.
    using (var game = Start(update, version: "1.2.1")) {
      long before = Coins;
      Assert.Equal((false, true),
        (UpdateMediator.Instance.TryToShowUpdateVersionWindow(), UpdateMediator.Instance.TryToShowRewardFromUpdate()));
      Show<UpdateRewardScreenView>(game);
      ScreenHolder.Instance.NavigationBackClicked();
      // Going back this early doesn't close the reward; two seconds later it does.
      Assert.Equal(1, Popups);
      game.Run(2);
      ScreenHolder.Instance.NavigationBackClicked();
      // Collecting again after the popup has closed must not pay a second time.
      UpdateMediator.Instance.OnCollectRewardClick();
      Assert.Equal((0, before + 4 * Hour, false), (Popups, Coins, UpdateMediator.Instance.TryToShowRewardFromUpdate()));
      Assert.Empty(game.Reports);
    }
  }

  [Fact]
  public void The_reward_for_an_update_comes_by_itself_when_the_player_returns_to_the_window() {
    using var game = Start(""" "UpdateReward": 4 """);
    StartedGame.Profile.UpdateCanBeRewardedVersion = SettingsConstats.APP_VERSION;
    // Takes the focus away so that the next line can give it back, since the return to the window
    // is what brings the reward. Quiet is switched off along with it.
    Quiet.IsOn = Desktop.HasFocus = false;
    Desktop.HasFocus = true;
    game.RunUntil(() => ScreenHolder.Instance._openedPopups.Exists(popup => popup.IsScreen<UpdateRewardScreenView>()));
  }

  [Fact]
  public void A_promoted_game_pays_once_when_it_is_installed_and_then_there_is_peace() {
    using var game = Start(TwoGames);
    CrossPromo promo = CrossPromo.Instance;
    Assert.True(promo.CanShowCrossPromo());
    Show<CrossPromoPopupView>(game).Install.Press();
    // An accepted installation alone earns nothing; the game must also be found in the programs
    // folder.
    StartedGame.Profile.CrossPromoApps.Add(new() { _PackageName = "never installed", _InstallAccepted = true });
    Assert.False(promo.TryToGetReward(out _));

    long before = Coins;
    Directory.CreateDirectory(Path.Combine(_data.Path, "programs", "first"));
    Assert.True(promo.IsRewardReady());
    // The tuple is evaluated from left to right, so the reward is paid before the hours and the
    // coins are read.
    Assert.Equal((true, 5, before + 5 * Hour), (promo.TryToGetReward(out int hours), hours, Coins));
    Assert.False(promo.TryToGetReward(out _));
    // Nine sessions later there is still peace, and the tenth brings the next promotion.
    StartedGame.Profile.SessionCounter += 9;
    Assert.False(promo.CanShowCrossPromo());
    StartedGame.Profile.SessionCounter++;
    Assert.True(promo.CanShowCrossPromo());
    Assert.Equal("second", promo.GetActiveLocalPromo()!._PackageName);
    Assert.Empty(game.Reports);
  }

  [Fact]
  public void Of_two_promotions_that_have_begun_the_one_with_the_first_priority_is_shown() {
    using var game = Start(TwoGames);
    // Listed with the lower priority first, so taking the first entry would fail.
    StartedGame.Profile.CrossPromoApps = [new() { _PackageName = "second", _Priority = 2 }, new() { _PackageName = "first", _Priority = 1 }];
    Assert.True(CrossPromo.Instance.CanShowCrossPromo());
    Assert.Equal("first", CrossPromo.Instance.GetActiveLocalPromo()?._PackageName);
  }

  /// <summary>
  /// The first row sets no limit of its own and gives seven showings, a maximum of 2 lets three
  /// through, and a chance of 0 none.
  /// </summary>
  [Theory]
  [InlineData("\"Version\": 1", 7)]
  [InlineData("\"CrossPromoMaxImpressions\": 2", 3)]
  [InlineData("\"CrossPromoChanceOnStart\": 0", 0)]
  public void Promotions_come_only_so_often(string limit, int expected) {
    using var game = Start($"{TwoGames}, {limit}");
    int shown = 0;
    // The bound of 20 ends the loop should no limit take effect.
    for (; shown < 20 && CrossPromo.Instance.CanShowCrossPromo(); shown++) Show<CrossPromoPopupView>(game).Later.Press();
    Assert.Equal(expected, shown);
  }

  [Theory]
  [InlineData("https://example.org/bingo", true)]
  [InlineData("file:///bin/sh", false)]
  [InlineData("calc.exe", false)]
  public void Only_a_web_page_is_opened(string link, bool isOpened) {
    using var game = Start($$""" "CrossPromoEnabled": true, "CrossPromoItems": [{ "PackageName": "bingo", "UrlCustomLink": "{{link}}" }] """);
    Assert.True(CrossPromo.Instance.CanShowCrossPromo());
    Show<CrossPromoPopupView>(game).Install.Press();
    // A link that is refused is reported as a fault, so an empty list of reports means that the
    // page was opened.
    Assert.Equal(isOpened, game.Reports.Count == 0);
  }

  [Fact]
  public void Nothing_is_recommended_that_leads_nowhere() {
    using var game = Start($""" "UpdateRequiredVersion": 121, {TwoGames} """, page: "");
    Assert.Equal((false, false), (UpdateMediator.Instance.TryToShowUpdateVersionWindow(), CrossPromo.Instance.CanShowCrossPromo()));
  }

  [Fact]
  public void The_picture_of_a_promoted_game_grows_when_it_has_come() {
    using var site = ServePicture(out string address);
    using var game = Start($$""" "CrossPromoEnabled": true, "CrossPromoItems": [{ "PackageName": "bingo", "UrlPicture": "{{address}}" }] """);
    Assert.True(CrossPromo.Instance.CanShowCrossPromo());

    // Show would run the game for a second and could miss the growing, so the popup is opened
    // directly and caught while the picture is below half its size.
    ScreenHolder.Instance.ShowScreen<CrossPromoPopupView>();
    var popup = Assert.IsType<CrossPromoPopupView>(StartedGame.Popup);
    game.RunUntil(() => popup.PromoImage.LocalScale.X < .5f);
    game.Run(1.1);
    Assert.Equal(1, popup.PromoImage.LocalScale.X);
    Assert.NotSame(popup._LoadExternalTexture.SpriteDefault, popup._LoadExternalTexture.Get<Image>()!.Picture);
    Assert.Empty(game.Reports);
  }

  [Fact]
  public void The_rocket_makes_way_for_the_picture_of_an_update() {
    using var site = ServePicture(out string address);
    using var game = Start($$""" "UpdateUrlPicture": "{{address}}" """);
    var popup = Show<UpdateVersionPopupView>(game);
    // The rocket goes only once the picture has been loaded, so the wait ends when there is
    // something to compare.
    game.RunUntil(() => !popup.Rocket.Active);
    Assert.NotSame(popup.defaultReward, popup.LoadExternalTexture.Get<Image>()!.Picture);
  }

  [Fact]
  public void Only_its_buttons_close_the_consent_screen() {
    using var game = Start("");
    bool isClosed = false;
    var consent = Show<GDPRScreenView>(game);
    consent.SetOnCloseAction(() => isClosed = true);
    ScreenHolder.Instance.NavigationBackClicked();
    // Going back leaves the consent screen open; only the press below closes it, runs the close
    // action and marks it as displayed.
    Assert.Equal(1, Popups);
    consent.CloseButton.Press();
    Assert.Equal((0, true, true), (Popups, isClosed, StartedGame.Profile.GDPRPopupDisplayed));
  }

  [Fact]
  public void Each_link_of_the_consent_screen_leads_to_its_own_page() {
    // What is no web page is reported by its name.
    using var game = Start("", settings: """ "GDPRUrl": "data", "TermsOfServiceUrl": "terms", "PrivacyPolicyUrl": "privacy", """);
    var consent = Show<GDPRScreenView>(game);
    foreach (var link in new[] { consent.GDPRButton, consent.TermsOfServiceByutton, consent.PrivacyPolicyButton }) link.Press();
    // Each report begins with the name of the refused page, so the order of the names shows which
    // button leads where.
    Assert.Equal(["page data", "page terms", "page privacy"], game.Reports.Select(report => report.Split(':')[0]));
  }

  private static HttpListener ServePicture(out string address) {
    address = $"http://127.0.0.1:{LoadExternalTextureTests.FreePort()}/";
    var site = new HttpListener { Prefixes = { address } };
    site.Start();
    // Answers a single request with the picture; a second one would get no reply. The caller owns
    // the listener and has to dispose of it.
    site.BeginGetContext(asked => site.EndGetContext(asked).Response.Close(LoadExternalTextureTests.Png, willBlock: true), state: null);
    return site;
  }

  private static T Show<T>(StartedGame game) where T : ScreenView {
    ScreenHolder.Instance.ShowScreen<T>();
    game.Run(1);
    // Takes whatever popup is on top after a second, so the cast fails if another one has opened
    // above it.
    return (T)ScreenHolder.Instance._openedPopups[^1].Screen!;
  }

  /// <summary>
  /// The config is given without its outer braces, and settings, unless left out, must end with a
  /// comma because more members follow. Both files have to be written before StartedGame is
  /// created.
  /// </summary>
  private StartedGame Start(string config, string version = "1", string settings = "", string page = "https://example.org") {
    _data.Write("server_config.json", $"{{ {config} }}");
    _data.Write("settings.json", $$"""
      { {{settings}} "StoreUrl": "{{page}}", "AppPageUrl": "{{page}}", "Version": "{{version}}", "ProgramsFolder": "programs" }
      """);
    var game = new StartedGame(_data.Path);
    return game.ToMenu();
  }
}
