/*
 * Lives one player's days in turn until the goal's level and deeds are reached, then spends a last
 * evening of laps. Wake gives the day, time, books and growth to go on from, and Spend runs each
 * day on a new Pc and hands back the time at which it ended. Only a day that passes is copied to
 * the morning folder and noted in the JSON file, so a failed day starts again from the morning
 * before it.
 */
using System.Text.Json;
using Morvane.Game.Start.Run;
using Morvane.Life.Accounts;
using Morvane.Life.Desk;
using Morvane.Life.Habits;
using Morvane.Life.Proof;

namespace Morvane.Life;

/// <summary>A life from the first start to its goal. Each morning is kept, and a life in the same folder goes on from there.</summary>
public sealed class Lifetime(string folder, Goal goal, int seed) {
  private sealed record Morning(int Day, DateTime Time, Books Books, Growth Growth);

  private string Game => Path.Combine(folder, "game");
  private string Kept => Path.Combine(folder, "morning");
  private string Notes => Path.Combine(folder, "morning.json");

  public void Live() {
    var (day, time, books, growth) = Wake();
    for (; books.Level < goal.Level || goal.Missing(books.Diary).Count > 0; day++) {
      if (day > goal.MostDays)
        throw new Finding($"{books.Diary}\nat level {books.Level} this has never happened: {string.Join(", ", goal.Missing(books.Diary))}");
      time = Spend(day, time, books, growth, player => player.LiveADay());
      Folders.Copy(Game, Kept);
      // The day is noted as day + 1 because this one is over: after day 7 a new run wakes on day
      // 8.
      File.WriteAllText(Notes, JsonSerializer.Serialize(new Morning(day + 1, time, books, growth)));
      var missing = goal.Missing(books.Diary);
      Console.WriteLine($"day {day}, {time:d MMMM}: level {books.Level}, {books.Diary.Sum(Diary.Spins):#,0} spins, "
        + $"{new Balance(books.Coins, books.Gems)}, still to come: {(missing.Count is > 0 and < 4 ? string.Join(", ", missing) : missing.Count)}");
    }
    // Nothing is kept after the evening, so a finished life that is started again skips the loop
    // and spends only this evening anew.
    Spend(day, time, books, growth, player => Evening.Spend(player, goal.Laps));
    Console.WriteLine(books.Diary);
  }

  private Morning Wake() {
    // On a first run there is nothing to copy, so an empty folder is made for the copy to start
    // from.
    if (!File.Exists(Notes)) Directory.CreateDirectory(Kept);
    Folders.Copy(Kept, Game);
    return File.Exists(Notes) ? JsonSerializer.Deserialize<Morning>(File.ReadAllText(Notes))!
      : new(Day: 1, new RunOptions().SteppedFrom, new(), new());
  }

  /// <summary>A day has chance of its own, so it goes the same way when it is lived again.</summary>
  private DateTime Spend(int day, DateTime time, Books books, Growth growth, Action<Player> live) {
    using var pc = new Pc(folder, time);
    var hand = new Hand(pc);
    try {
      // Seed 2 on day 15 gives 2015, whatever happened on the days before.
      live(new Player(pc, hand, books, growth, goal, new Random(seed * 1000 + day)));
    } catch (Finding finding) {
      throw new Finding($"{string.Join('\n', hand.Last)}\nday {day}: {finding.Message}");
    }
    return pc.Now;
  }
}
