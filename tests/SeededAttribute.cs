using System.Globalization;
using System.Reflection;
using Morvane.Game.Foundation.Chance;
using Xunit.v3;

[assembly: Morvane.Tests.Seeded]

namespace Morvane.Tests;

/// <summary>Every test draws the same in every run. One that fails shows its seed with its output.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class SeededAttribute : BeforeAfterTestAttribute {
  private const string Variable = "MORVANE_TEST_SEED";

  public static readonly int Seed = int.Parse(Environment.GetEnvironmentVariable(Variable) ?? "1", CultureInfo.InvariantCulture);

  public static void Sow() => Randomizer.Seed((ulong)Seed);

  public override void Before(MethodInfo methodUnderTest, IXunitTest test) {
    Sow();
    TestContext.Current.TestOutputHelper?.WriteLine($"{Variable}={Seed}");
  }
}
