using Morvane.Game.App.Profile;
using Morvane.Game.Data;
using Morvane.Life.Proof;

namespace Morvane.Life.Accounts;

/// <summary>What the player should have, by his own sums. Nothing in here is ever taken from the game's balance or its profile.</summary>
public sealed class Books {
  private const int Remembered = 12;

  private readonly Queue<string> _last = [];

  public long Coins { get; set; }
  public double Gems { get; set; }
  public int Level { get; set; }
  public long Experience { get; set; }
  /// <summary>New levels pay at the end of a spin. If a tournament's end has cut that off, at the end of the next, or at the next start.</summary>
  public long LevelRewards { get; set; }
  public Rents Rents { get; init; } = new();
  public Diary Diary { get; init; } = new();

  /// <summary>Rises with everything that is decided anew, by the player or by the clock, as opposed to being shown.</summary>
  public int Decisions;

  public string LastLines() => string.Join('\n', _last);

  public void Open() {
    Level = 1;
    AddCoins("start", AllDefinitions.Onboarding.START_CREDIT);
    AddGems("start", AllDefinitions.Onboarding.START_GEMS);
  }

  public void AddCoins(string kind, long coins) {
    Coins += coins;
    Write(Diary.Coins, kind, coins);
  }

  public void AddGems(string kind, double gems) {
    Gems += gems;
    Write(Diary.Gems, kind, gems);
  }

  /// <summary>A bet is experience, and earns its share of the gems of its level. Levels pay what the table says.</summary>
  public void Stake(long bet, bool isFree) {
    AddCoins(isFree ? "free spin" : "bet", isFree ? 0 : -bet);
    AddGems("bet", (double)bet / Need * GemsOfLevel);
    for (Experience += bet; Experience >= Need; LevelRewards += ProfileHelper.GetLevelUpRewardByPlayerLevel(++Level)) Experience -= Need;
  }

  public void PayLevels() {
    if (LevelRewards > 0) AddCoins("level", LevelRewards);
    LevelRewards = 0;
  }

  private long Need => ProfileHelper.GetExperienceNeedForNextLevel(Level);

  private double GemsOfLevel {
    get {
      var table = AllDefinitions.Economy;
      double growth = Math.Pow(table.GEMS_BASE, Math.Log10((double)Level / table.GEMS_LEVEL_POINT));
      return Math.Max(table.GEMS_MIN, Math.Floor(table.GEMS_OFFSET + growth * (table.GEMS_POINT - table.GEMS_OFFSET)));
    }
  }

  private void Write(string chapter, string kind, double amount) {
    Diary.Note(chapter, kind);
    _last.Enqueue($"{amount,22:+#,0;-#,0;0} {chapter}: {kind}");
    if (_last.Count > Remembered) _last.Dequeue();
  }
}
