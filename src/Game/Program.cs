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
} catch (Exception error) when (error.GetBaseException() is DllNotFoundException missing) {
  Refuse($"The game can't start without a library that belongs beside it. Please unpack the whole game again. ({missing.Message})");
}
return 1;

// Who started the game with a double click has no console: he gets a box, which stays until it is read.
void Refuse(string sentence) {
  Console.Error.WriteLine(sentence);
  if (options.Play is not null) return;
  Desktop.Tell(new GameSettings().Title, sentence);
}
