using Morvane.Engine.Play;
using Morvane.Game.App.Run;

RunOptions options;
try {
  options = RunOptions.Parse(args);
} catch (ArgumentException error) {
  Console.Error.WriteLine($"{error.Message}\n{RunOptions.Usage}");
  return 2;
}

var play = options.Play is { } file ? new PlayRunner(file) : null;
using var run = new GameRun(options, options.HasWindow ? null : new DateTime(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc));
while (play is { IsDone: false }) {
  run.Update();
  play.Update();
}
if (play?.Failure is not { } failure) return 0;
Console.Error.WriteLine(failure);
return 1;
