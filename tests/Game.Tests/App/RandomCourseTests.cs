/*
 * Plays a random course of evenings at two PCs that share a cloud folder and keeps its own books
 * beside the game: who bought which token, and how far each player came. Each deed changes the
 * game and these books together, so the final check can compare them. At the end both accounts
 * visit both PCs several times, so that their profiles can meet through the cloud, and only then
 * is each one checked.
 */
using Morvane.Engine.Input;
using Morvane.Game.App.Accounts;
using Morvane.Game.Data;
using Morvane.Game.Data.Products;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Shop.Products;
using Morvane.Tests.Game.Shop;
using static Morvane.Tests.Game.Fixtures.Pcs;

namespace Morvane.Tests.Game.App;

/// <summary>
/// Two players at two PCs do whatever comes to their minds. Games are killed or stand open, the cloud goes and comes back, also as it
/// was days ago. In the end each player has what he has bought, once, and has come as far as he ever had.
/// </summary>
public sealed class RandomCourseTests : IDisposable {
  private const int Evenings = 20, MostDeeds = 6;

  private static readonly string[] Both = ["desk", "sofa"], Accounts = ["Anna", "Ben"];

  private readonly Pcs _pcs = new();
  /// <summary>
  /// The token of each purchase, with the player it belongs to.
  /// </summary>
  private readonly Dictionary<string, string> _buyers = [];
  /// <summary>
  /// The highest experience each player has reached. It never goes down, even when an old cloud
  /// comes back.
  /// </summary>
  private readonly Dictionary<string, long> _furthest = [];
  private readonly List<string> _course = [];
  private Random _chance = new();
  /// <summary>
  /// Part of a guest's name, so it has to be set before Player is read.
  /// </summary>
  private string _pc = "";

  /// <summary>Whose game is played. A guest's belongs to the first account that he connects.</summary>
  private string Player => StartedGame.Profile.Account is { Length: > 0 } account ? account : $"guest at the {_pc}";

  public void Dispose() => _pcs.Dispose();

  /// <summary>
  /// The seed fixes the choices made here, so a course that fails can be played again.
  /// </summary>
  [Theory, InlineData(3), InlineData(20)]
  public void Nothing_is_lost(int seed) {
    _chance = new(seed);
    for (int evening = 0; evening < Evenings; evening++) {
      ChangeCloud();
      var (pc, other) = OneIn(2) ? ("desk", "sofa") : ("sofa", "desk");
      // A game can stand open only on a PC that has been played on and with a cloud there;
      // otherwise the evening is an ordinary one.
      if (!OneIn(4) || !Directory.Exists(_pcs.FolderOf(pc)) || !Directory.Exists(_pcs.Cloud)) {
        Play(pc);
        continue;
      }
      _pcs.Meanwhile(pc, () => Play(other), game => {
        Note($"{pc}, which had stood open:");
        if (OneIn(2)) ComeBack(game);
        DoSomething(pc, game);
      });
    }
    // Visits without deeds, which give each account the chance to carry its latest profile to both
    // PCs before the check.
    for (int round = 0; round < 3; round++)
      foreach (string account in Accounts)
        foreach (string pc in Both) As(account, pc, () => { });
    foreach (string account in Accounts)
      foreach (string pc in Both) As(account, pc, Check);
  }

  private void Check() {
    UserProfileVo profile = StartedGame.Profile;
    var owned = profile.ProductsOwnedList.Select(bought => bought.Token);
    Expect(_buyers.Where(bought => bought.Value == Player).Select(bought => bought.Key).Order(), owned.Order());
    long pack = PurchaseHelper.GetCreditsValueByGameProductId(GameProductIds.SHOP_ITEM_1, getOnlyBaseIntervalValue: false);
    // Each purchase adds one pack of coins, and the division drops what was won: two packs and 300
    // coins give 2. This holds as long as all wins together stay below one pack.
    Expect([owned.Count()], [(int)((profile.SoftCurrency - AllDefinitions.Onboarding.START_CREDIT) / pack)]);
    Expect([_furthest.GetValueOrDefault(Player)], [profile.ExperienceTotal]);
  }

  private void Expect<T>(IEnumerable<T> expected, IEnumerable<T> actual) => Assert.True(expected.SequenceEqual(actual),
    $"{Player} has {string.Join(' ', actual)}, not {string.Join(' ', expected)}, after {string.Join(' ', _course)}");

  /// <summary>
  /// Now and then the cloud is set aside, and later put back in place of the newer one, so what was
  /// played since is missing from it.
  /// </summary>
  private void ChangeCloud() {
    string old = _pcs.FolderOf("old cloud");
    if (OneIn(6) && Directory.Exists(_pcs.Cloud)) Copy(_pcs.Cloud, old);
    if (!OneIn(8) || !Directory.Exists(old)) return;
    Note("(an old cloud comes back)");
    Copy(old, _pcs.Cloud);
  }

  private void Play(string pc) {
    bool isKilled = OneIn(4);
    string[] folders = [_pcs.FolderOf(pc), _pcs.Cloud];
    Note($"{pc}:");
    using (StartedGame game = _pcs.Start(pc, OneIn(4) ? """ "Troubles": { "Cloud": "Fails" }, """ : "")) {
      DoSomething(pc, game);
      game.Run(isKilled ? 2 : .1);
      // A kill is played by copying the folders while the game is still open. Disposing it then
      // writes its proper ending, which is undone below by putting these copies back. Copying
      // after the using block would keep that ending and test no kill.
      if (isKilled) foreach (string folder in folders.Where(Directory.Exists)) Copy(folder, folder + " at the kill");
    }
    if (!isKilled) return;
    Note("(killed)");
    foreach (string folder in folders.Where(folder => Directory.Exists(folder + " at the kill"))) Copy(folder + " at the kill", folder);
  }

  private void DoSomething(string pc, StartedGame game) {
    _pc = pc;
    // Zero to six deeds, so an evening may also pass with nothing done.
    for (int deed = _chance.Next(MostDeeds + 1); deed > 0; deed--) {
      switch (_chance.Next(9)) {
        case < 3: Win(_chance.Next(1, 100)); break;
        case < 5: Buy(game); break;
        case 5: ConnectTo(Accounts[_chance.Next(2)], game); break;
        case 6: LogOut(); break;
        case 7: game.Run(130); break;
        case 8: GameSettings.Current.Troubles["Cloud"] = OneIn(2) ? Trouble.Fails : Trouble.None; break;
      }
      // Noted after each deed, because connecting or logging out changes who the player is.
      _furthest[Player] = Math.Max(_furthest.GetValueOrDefault(Player), StartedGame.Profile.ExperienceTotal);
    }
  }

  /// <summary>Somebody touches the mouse and waits a moment: he is to go on with what was played elsewhere.</summary>
  private void ComeBack(StartedGame game) {
    Note("comes back");
    game.Run(6);
    Pointer.Enqueue(new(InputKind.Move, Vector2.One));
    game.Run(2);
  }

  private void Win(int coins) {
    Note($"wins {coins}");
    Earn(coins, experience: coins);
  }

  private void Buy(StartedGame game) {
    game.ToStore();
    PurchaseScript.Instance.BuyProductById(GameProductIds.SHOP_ITEM_1, callback: null);
    game.Pay();
    game.Run(.1);
    // Single throws unless the purchase left exactly one token not seen before, so a purchase that
    // is lost or doubled fails right here.
    string token = StartedGame.Profile.ProductsOwnedList.Single(bought => !_buyers.ContainsKey(bought.Token)).Token;
    Note($"buys {token}");
    _buyers.Add(token, Player);
  }

  private void LogOut() {
    Note("logs out");
    UserModel.Instance.SocialLogOut();
  }

  private void ConnectTo(string account, StartedGame game) {
    if (SocialLoginScript.Instance.UserId == account) return;
    // Logging out first means that the name kept in the next line is a guest's.
    if (SocialLoginScript.Instance.LoggedIn) LogOut();
    string before = Player;
    Connect(game, account);
    Note($"connects to {account}{(StartedGame.Profile.IsAnonymous ? " in vain" : "")}");
    // If the cloud failed, the player is still the same guest and keeps his purchases until a
    // later connection succeeds.
    if (Player == before || !before.StartsWith("guest")) return;
    // The tokens are listed before their owners change, since the filter reads the same
    // dictionary.
    foreach (string token in _buyers.Keys.Where(token => _buyers[token] == before).ToArray()) _buyers[token] = Player;
    // Progress is not added up: a guest at 80 who joins an account at 50 makes it 80, not 130.
    if (_furthest.Remove(before, out long guest)) _furthest[Player] = Math.Max(_furthest.GetValueOrDefault(Player), guest);
  }

  private void As(string account, string pc, Action check) => _pcs.Session(pc, game => {
    _pc = pc;
    ConnectTo(account, game);
    check();
  });

  private bool OneIn(int many) => _chance.Next(many) == 0;

  private void Note(string what) => _course.Add(what);
}
