using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Trials;

/// <summary>What a tester can force on the machines. All of it is off for players.</summary>
public sealed class LevelEngineBoss {
  private static LevelEngineBoss? _instance;

  public static LevelEngineBoss Instance => _instance ??= new();

  /// <summary>The card gamble is always won.</summary>
  public bool RISK_ALWAYS_WIN;

  /// <summary>Popups close by themselves, so that a machine can play on unattended.</summary>
  public bool IS_AUTO_TEST_MODE;

  /// <summary>The share of the coins to which a press sets the bet during that test; none leaves the bet as it stands.</summary>
  public float? _testPercStavka = 1;

  /// <summary>Each spin is noted in <see cref="Logs"/>, and the test ends with the first one beyond <see cref="_testTotalSpins"/>.</summary>
  public bool IS_LOG_ENABLED;
  public int _testCurrentSpin, _testTotalSpins = 100;
  public readonly List<string> Logs = [];

  /// <summary>How fast the time of the machines runs.</summary>
  public float _timeScaleMultiplier = 1;

  /// <summary>The next spin wins <see cref="_testNasobok"/> bets.</summary>
  public bool TestZadelNasobok;
  public float _testNasobok = 1;

  /// <summary>The next spin starts the machine's feature.</summary>
  public bool TestZadelFeatureGame;

  /// <summary>The result of every spin while it is set.</summary>
  public WinPrototypeVo? WinPrototype;

  /// <summary>Spins the open machine for a win of <see cref="_testNasobok"/> bets.</summary>
  public void ZadelNasobok() => PressWith(ref TestZadelNasobok);

  public void SpinFor(float bets) {
    _testNasobok = bets;
    ZadelNasobok();
  }

  /// <summary>Spins the open machine into its feature.</summary>
  public void ZadelFeatureHru() => PressWith(ref TestZadelFeatureGame);

  public void AddSpinLog(long bet, long totalWin) {
    if (!IS_LOG_ENABLED) return;
    long balance = ProfileHelper.GetSoftCurrency();
    Logs.Add($"{Logs.Count} {_testCurrentSpin} {balance + bet} {bet} {totalWin} {balance + totalWin} {ProfileHelper.GetPlayerLevel()}");
    Log.Debug(Logs[^1]);
    if (_testCurrentSpin++ < _testTotalSpins) return;
    _testCurrentSpin = _testTotalSpins = 0;
    IS_AUTO_TEST_MODE = IS_LOG_ENABLED = false;
    MasterEngine.Ins.StopAutoSpin();
    Log.Error("-----TEST COMPLETE-----");
  }

  private static void PressWith(ref bool wish) {
    if (MasterEngine.Ins == null) return;
    wish = true;
    MasterEngine.Ins.SpinButtonClick();
    wish = false;
  }
}
