using Morvane.Game.Start.Run;

[assembly: AssemblyFixture(typeof(Morvane.Tests.Game.Fixtures.UntouchedStatics))]

namespace Morvane.Tests.Game.Fixtures;

/// <summary>The game's static fields as they are before the first test: noted any later, they would keep what a test has left in them.</summary>
public sealed class UntouchedStatics {
  private static readonly Statics Noted;

  static UntouchedStatics() => Noted = new(typeof(GameRun).Assembly);

  public static void PutBack() => Noted.PutBack();
}
