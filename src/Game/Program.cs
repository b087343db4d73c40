using System.Runtime.InteropServices;
using Morvane.Engine.Play;
using Morvane.Engine.Window;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Start.Run;

if (args is ["--help" or "-h"]) {
  Console.WriteLine(RunOptions.Usage);
  return 0;
}

RunOptions options;
try {
  options = RunOptions.Parse(args);
} catch (ArgumentException error) {
  Console.Error.WriteLine($"{error.Message}\n{RunOptions.Usage}");
  return 2;
}

try {
  if (options.HasWindow) AskForLibraries();
  using var onlyGame = DataFolderLock.Take(options.DataFolder);
  var play = options.Play is { } file ? new PlayRunner(file) : null;
  if (play?.Profile != null && !args.Contains("--data")) {
    Console.Error.WriteLine("A play with a profile of its own needs --data, or it would replace yours.");
    return 2;
  }
  if (options.HasWindow) GameScreen.Run(options, play);
  else GameRun.Follow(options, play!);
  play?.End();
  if (play?.Failure is not { } failure) return 0;
  Console.Error.WriteLine($"{failure} (--seed {options.Seed})");
} catch (StartException error) {
  Refuse(error.Message);
} catch (NoScreenException error) {
  Refuse(error.Message);
  return 3;
} catch (ContentException error) {
  Refuse($"The game can't start without this file: {error.Message}");
}
return 1;

// Missed only later, some would end the game without a word, and others its letters.
void AskForLibraries() {
  foreach (string name in (string[])["SDL3", "raylib", "libSkiaSharp", "libHarfBuzzSharp", "e_sqlite3"])
    if (!NativeLibrary.TryLoad(name, typeof(GameSettings).Assembly, searchPath: null, out _))
      throw new StartException($"The game can't start without the library {name}, which belongs beside it. Please unpack the whole game again.");
}

// Who started the game with a double click has no console: he gets a box, which stays until it is read.
void Refuse(string sentence) {
  Console.Error.WriteLine(sentence);
  if (options.Play is not null) return;
  Desktop.Tell(new GameSettings().Title, sentence);
}
