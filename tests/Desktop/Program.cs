using Morvane.Engine.Content;
using Morvane.Engine.Play;
using Morvane.Game.Start.Run;

// The game in real time under a window manager, led by a play whose steps reach it from outside. Started by .ci/desktop.
if (Environment.GetEnvironmentVariable("CONTENT") is { } copy) ContentFolder.Root = copy;
var options = RunOptions.Parse(args);
var play = new PlayRunner(options.Play!);
play.Steps.AddAll(typeof(Program).Assembly);
GameScreen.Run(options, play);
play.End();
Console.WriteLine(play.Failure ?? $"held: {Path.GetFileNameWithoutExtension(options.Play)}");
return play.Failure is null ? 0 : 1;
