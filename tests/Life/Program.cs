/*
 * Picks by the first argument between a life, a run of monkeys and, with no arguments, a short mix
 * of both. The exit code is 0 when all went well, 1 after a Finding and 2 for an unknown command.
 */
using Morvane.Life;
using Morvane.Life.Proof;

const string Usage = """
  (nothing)                 a short life and four short monkeys
  whole [SEED [FOLDER]]     a life up to level 500; with a folder it goes on from the last morning that is kept there
  short [SEED [FOLDER]]     its first days
  monkeys [FIRST [LAST]]    a long run of random presses for each of these seeds
  """;

var scratch = Directory.CreateTempSubdirectory("morvane-life-");
int Number(int place, int otherwise) => args.Length > place ? int.Parse(args[place]) : otherwise;
string Folder(string name) => Path.Combine(scratch.FullName, name);

try {
  switch (args) {
    case []:
      new Lifetime(Folder("life"), Goal.Short, seed: 1).Live();
      // Four seeds, one for each of the monkey's starts.
      for (int seed = 0; seed < 4; seed++) new Monkey(Folder($"{seed}"), seed).Play(fits: 3);
      break;
    case ["whole" or "short", ..]:
      // A folder named by the caller lies outside the scratch folder and so outlives the run.
      new Lifetime(args.ElementAtOrDefault(2) ?? Folder("life"), args[0] == "whole" ? Goal.Whole : Goal.Short, Number(1, otherwise: 1)).Live();
      break;
    case ["monkeys", ..]:
      // With no seed it runs 0 to 7; "monkeys 5" runs only 5, and "monkeys 5 9" runs 5 to 9.
      int first = Number(1, otherwise: 0), last = Number(2, otherwise: args.Length > 1 ? first : 7);
      for (int seed = first; seed <= last; seed++) new Monkey(Folder($"{seed}"), seed).Play(fits: 60);
      break;
    default:
      Console.Error.WriteLine(Usage);
      return 2;
  }
  return 0;
} catch (Finding finding) {
  Console.Error.WriteLine(finding.Message);
  return 1;
} finally {
  scratch.Delete(recursive: true);
}
