using System.Collections;
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tests.Game.Slots;

/// <summary>The least rules and modules that use all that the engine offers: a meter with a jackpot, and free spins to choose.</summary>
public sealed class ToyMachine : MachineRules {
  public const int Full = 20, Jackpot = 500_000, Factor = 2;

  /// <summary>The plan of the next spin.</summary>
  public SpinPlan? Next;

  private bool _offersChoice;

  public static bool WaitsForChoice => Engine.featureGame is Feature { IsAsking: true };
  private static MasterEngine Engine => MasterEngine.Ins;
  private ref int Count => ref Player.TigersCollectings.OfMachine("toy").JackpotCounter;

  /// <summary>Opens a plain machine and puts the toy into it.</summary>
  public static ToyMachine Open(StartedGame game) {
    game.ToMachine();
    var toy = new ToyMachine { Bet = Engine.Bet };
    Engine.Rules = toy.At(Engine.SlotsDefinition);
    Engine.Attach(new SceneObject("Meter", Engine.Object).Add<Meters>());
    Engine.Attach(new SceneObject("Feature", Engine.Object).Add<Feature>());
    return toy;
  }

  public static object Meter(UserProfileVo player) => player.TigersCollectings.OfMachine("toy").JackpotCounter;

  public static void Choose(int choice) {
    Engine.Choose(choice);
    ((Feature)Engine.featureGame!).IsAsking = false;
  }

  /// <summary>The next spin brings one free spin or three, each of which wins 3 bets twice, and a bet on top.</summary>
  public void OfferChoice() => _offersChoice = true;

  protected override bool FillMeter() => (Count = Full - 1) > 0;

  protected override SpinPlan? Plan(WinPrototypeVo grid) {
    var plan = Next ?? new();
    if (_offersChoice) plan.Choices.AddRange(FreeSpins(1), FreeSpins(3));
    (Next, _offersChoice, Count) = (null, false, (Count + 1) % Full);
    if (Count == 0) plan.AddPrize(Jackpot);
    return plan;
  }

  private SpinPlan FreeSpins(int count) {
    var plan = new SpinPlan { Win = Bet };
    for (int spin = 0; spin < count; spin++) plan.Spins.Enqueue(Data.GridsPaying(3)![spin]);
    plan.Win += plan.Spins.Sum(grid => WinOf(grid, Factor));
    return plan;
  }

  private sealed class Meters : Collecting {
    protected override void OnEnter() => Hold(Pay());

    private IEnumerator Pay() {
      yield return Wait.Seconds(.5);
      foreach (Due prize in engine.Plan!.Prizes) {
        if (prize.Coins > 0) engine.PayPrize(prize, Object.Position);
        else prize.Pay();
      }
    }
  }

  private sealed class Feature : FeatureGame {
    public bool IsAsking;

    protected override void OnEnter() => Hold(Play());

    private IEnumerator Play() {
      if (IsActive) {
        yield return engine.ShowGrid(Factor);
        if (engine.HasPlannedSpin) yield break;
        engine.AddWin(engine.SpinBet);
        EndFeatureSpins();
      } else if (IsAsking = engine.Plan!.Choices.Count > 0) {
        yield return Wait.While(() => IsAsking);
        StartFeatureSpins(countLines: false);
      }
    }
  }
}
