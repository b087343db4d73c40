using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Outcome.Tools;

/// <summary>What a tester can force on the machines. All of it is off for players.</summary>
public sealed class LevelEngineBoss {
  private static LevelEngineBoss? _instance;

  public static LevelEngineBoss Instance => _instance ??= new();

  /// <summary>The card gamble is always won.</summary>
  public bool RISK_ALWAYS_WIN;

  /// <summary>Popups close by themselves, so that a machine can play on unattended.</summary>
  public bool IS_AUTO_TEST_MODE;

  /// <summary>The next spin wins <see cref="_testNasobok"/> bets.</summary>
  public bool TestZadelNasobok;
  public float _testNasobok = 1;

  /// <summary>The next spin starts the machine's feature.</summary>
  public bool TestZadelFeatureGame;

  /// <summary>The result of every spin while it is set.</summary>
  public WinPrototypeVo? WinPrototype;
}
