namespace Morvane.Game.App.Profile.Machines;

/// <summary>What one machine remembers of the player; each of the profile's lists holds one entry a machine.</summary>
public abstract class SlotIdentifyVo {
  public string SlotId = "";
}

public static class MachineRecords {
  /// <summary>The machine's entry, made when it isn't there yet.</summary>
  public static T OfMachine<T>(this List<T> records, string slotId) where T : SlotIdentifyVo, new() {
    foreach (T record in records)
      if (record.SlotId == slotId) return record;
    records.Add(new() { SlotId = slotId });
    return records[^1];
  }
}

public sealed class AngelCollectingVo : SlotIdentifyVo {
  public long AngelJackpot;
  public List<AngelLineVo> AngelCollectedLines = [];
  public List<int> AngelJackpotCollectedSymbols = [];

  /// <summary>The lines collected so far with one symbol.</summary>
  public sealed class AngelLineVo {
    public int SymbolType;
    public List<int> CollectedLines = [];

    public AngelLineVo() { }

    public AngelLineVo(int symbolType, List<int>? collectedLines) {
      SymbolType = symbolType;
      CollectedLines = collectedLines ?? [];
    }
  }
}

public sealed class AphroditeCollectingVo : SlotIdentifyVo {
  public List<Item> ItemsCollected = [];

  public sealed class Item {
    public int ItemType;
    public int CurrentCount;
    public bool Completed;
  }
}

public sealed class AphroditeFeatureGameVo : SlotIdentifyVo {
  public long CurrentJackpot;
}

public sealed class DevilFeatureGameVo : SlotIdentifyVo {
  public long Jackpot;
  public int HPCurrent;
  public long TotalBetCoins;
  public long TotalBankrotCoins;
  public bool BankrotMiniGame;
  public long BankrotBet;
  public int MiniGameDevilNumber;
  public int MiniGamePlayerNumber;
  public int BalanceWinNumber;
  public int DevilTotalWins;
  public int PlayerTotalWins;

  /// <summary>Another devil comes, with all his lives and no hoard. A duel that was decided against the old one isn't shown again.</summary>
  public void NewDevil(int lives) {
    (Jackpot, TotalBetCoins, TotalBankrotCoins, HPCurrent) = (0, 0, 0, lives);
    BankrotMiniGame &= MiniGameDevilNumber == MiniGamePlayerNumber;
  }
}

public sealed class SizzlingJackpotCollectingVo : SlotIdentifyVo {
  public long LastBet = -1;
  public int FreeSpins;
  public List<Item> Jackpots = [];

  public sealed class Item {
    public string JackpotId = "";
    public float Counter;
    public int TotalCollectedCount;
    public int SpinIndexSiceLastJackpot;
  }
}

public sealed class TigersCollectingVo : SlotIdentifyVo {
  public long Jackpot;
  public int JackpotCounter;
  public int EyeNextCounter;
}

/// <summary>The older form of <see cref="AngelCollectingVo.AngelLineVo"/>, from before each machine had an entry of its own.</summary>
public sealed class AngelLineVo {
  public int SymbolType;
  public List<int> CollectedLines = [];
}
