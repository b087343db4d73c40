/*
 * Draws names for made-up opponents and checks three promises: listed names don't repeat until all
 * are used, a seed gives the same field again, and invented names are remembered without
 * duplicates.
 */
using System.Collections;
using System.Reflection;
using Morvane.Game.App.Opponents;
using Morvane.Game.Foundation.Chance;

namespace Morvane.Tests.Game.App;

/// <summary>The names of those who win jackpots and play in tournaments.</summary>
public sealed class OpponentTests {
  [Fact]
  public void No_name_comes_twice_before_all_have_come_and_a_seed_repeats_its_field() {
    using var game = new StartedGame().ToMenu();
    int count = OpponentsConfig.Load().Opponents.Count;
    // One draw more than there are names: the first round must be all different, and the extra
    // draw must still give a name.
    List<string> names = [.. Enumerable.Range(0, count + 1).Select(_ => OponentsHelper.Instance.GetRandomName(1))];
    Assert.InRange(count, 240, int.MaxValue);
    Assert.Equal(count, names[..count].Distinct().Count());
    Assert.Matches(@"^Anonymous_\d{4}$", OponentsHelper.Instance.GetRandomName(0));
    Assert.Equal(Field(), Field());
    Assert.Equal(1000, Field().Distinct().Count());
    Assert.Equal(Field()[0], OpponentManager.Instance.GetOpponent(.5f, seed: 7).Name);
    Assert.Equal(10 + 4 * new SeedRandom(7).Value, new SeedRandom(7).Range(10f, 14f));

    static List<string> Field() => OpponentManager.Instance.GetOpponents(1000, .5f, seed: 7).ConvertAll(each => each.Name);
  }

  [Fact]
  public void A_made_up_name_is_remembered_once_however_often_it_is_drawn() {
    using var game = new StartedGame().ToMenu();
    // Found by its name at run time, so renaming the private field breaks this test and not the
    // build.
    var field = typeof(OponentsHelper).GetField("m_FakeNames", BindingFlags.Instance | BindingFlags.NonPublic)!;
    var remembered = (ICollection)field.GetValue(OponentsHelper.Instance)!;
    int before = remembered.Count;
    int different = Enumerable.Range(0, 1000).Select(_ => OponentsHelper.Instance.GetRandomName(0)).Distinct().Count();
    // Some names drawn may have been remembered before. With 10 before and 950 different ones
    // drawn, 950 to 960 are right; more would mean duplicates.
    Assert.InRange(remembered.Count, different, before + different);
  }
}
