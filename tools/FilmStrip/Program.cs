using Morvane.Engine;
using Morvane.Engine.Content;
using Morvane.Engine.Graphics;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Tools.FilmStrip;

if (args.Length < 2) {
  Console.Error.WriteLine("""
    FilmStrip OUT.png CLIP[@PICTURE]... [frames=12] [columns=12] [width=160]
    Shows clips of content/clips that move the parts of a picture: the one after the @, or else the one that the clip names.
    """);
  return 2;
}

try {
  // Faults that are reported rather than thrown become exceptions, so that they can reach the
  // catch below.
  Faults.Sink = (error, _) => throw error;
  World.Start(DateTime.UnixEpoch);
  int frames = Option("frames", 12);
  using var sheet = new Sheet(frames, Option("columns", Math.Min(frames, 12)), Option("width", 160));
  // Whatever follows the output path and has no = is taken for a clip.
  sheet.Save(args[0], [.. args.Skip(1).Where(argument => !argument.Contains('=')).Select(Scene)]);
  return 0;
} catch (Exception error) when (error is ContentException or InvalidOperationException or FormatException) {
  Console.Error.WriteLine(error.Message);
  return 1;
}

int Option(string name, int usual) =>
  Array.Find(args, argument => argument.StartsWith($"{name}=")) is { } given ? int.Parse(given[(name.Length + 1)..]) : usual;

static (Clip, Picture) Scene(string argument) {
  string[] names = argument.Split('@');
  var clip = Clip.Get(names[0]);
  return (clip,
    names.Length > 1 ? Pictures.Get(names[1]) : clip.Picture ?? throw new InvalidOperationException($"{clip.Name} names no picture"));
}
