namespace Morvane.Game.Data.Machines;

/// <summary>A slot machine: what it loads, how its tile in the lobby looks, and from which level on it can be played.</summary>
public sealed class SlotsDefinition {
  public const string SIZE_2x2 = "Size2x2";
  public const string SIZE_2x4 = "Size2x4";
  public const string SIZE_3x4 = "Size3x4";

  public string _SlotId;
  /// <summary>The machine's grids, settings and win tables.</summary>
  public string SlotDataLevelPrefabId;
  /// <summary>The machine's layout.</summary>
  public string _LevelPrefabId;
  public string _PayTablePrefabId;
  /// <summary>The picture of the tile; empty for a machine without one.</summary>
  public string _SpriteIconURL = "";
  /// <summary>The picture that announces the machine to a player who has just reached its level.</summary>
  public string _SpriteUnlockedIconUrl = "";
  public string _Tittle;
  public int _LevelNeed;
  /// <summary>The shape of the tile; empty for a machine without one.</summary>
  public string _Size;
  /// <summary>What a bet earns besides its wins.</summary>
  public int _CurrencyId = CurrencyID.EXTRA_CURRENCY_1;
  /// <summary>Whether players are told that they have reached the machine's level.</summary>
  public bool _CanPromo;
  public ESlotCategory _Category;
  /// <summary>Whether rich players may bet more here than their level allows.</summary>
  public bool _SuperBetEnabled = true;
  /// <summary>The jackpots that the tile shows, the one of the lowest level first.</summary>
  public JackpotDisplayDef[] _JackpotDisplayDef;

  public SlotsDefinition(
    string slotId, string levelPrefabId, string payTablePrefabId, string tittle, int levelNeed,
    string size, ESlotCategory category, bool canPromo, JackpotDisplayDef[]? jackpotDisplayDef = null
  ) {
    _SlotId = slotId;
    SlotDataLevelPrefabId = levelPrefabId;
    _LevelPrefabId = levelPrefabId;
    _PayTablePrefabId = payTablePrefabId;
    _Tittle = tittle;
    _LevelNeed = levelNeed;
    _Size = size;
    _Category = category;
    _CanPromo = canPromo;
    _JackpotDisplayDef = jackpotDisplayDef ?? [];
  }

  /// <summary>The name of the tile's picture, which also announces the machine.</summary>
  public string Icon { init => _SpriteIconURL = _SpriteUnlockedIconUrl = SlotsFactory.URL_ICONS + value; }

  /// <summary>Follows <see cref="Icon"/> where the tile is too tall to announce its machine.</summary>
  public string UnlockedIcon { init => _SpriteUnlockedIconUrl = SlotsFactory.URL_ICONS + value; }

  public SlotsDefinition SuperBet(bool enable) {
    _SuperBetEnabled = enable;
    return this;
  }

  /// <summary>For machines with layouts of their own that play from the same data.</summary>
  public SlotsDefinition SetSlotDataLevelPrefabId(string slotDataId) {
    SlotDataLevelPrefabId = slotDataId;
    return this;
  }

  public string SlotId => _SlotId;
  public string LevelPrefabId => _LevelPrefabId;
  public int LevelNeed => _LevelNeed;
}

/// <summary>Where the lobby shows a machine.</summary>
public enum ESlotCategory {
  DontShow = 0,
  Classic = 1,
  /// <summary>Only while its event runs.</summary>
  LiveOps = 2,
  Jackpot = 3,
  /// <summary>Behind the tile of the jackpot machine.</summary>
  JackpotNew = 4,
  /// <summary>A tournament.</summary>
  Social = 5,
}

/// <summary>A progressive jackpot that a tile shows, and the level from which on it can be won.</summary>
public sealed record JackpotDisplayDef(string SlotID, string JackpotID, int LevelNeeded);
