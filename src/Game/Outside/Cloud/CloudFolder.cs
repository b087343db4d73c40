using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Cloud;

/// <summary>A folder as the cloud: one that is backed up, or shared with another PC, keeps a player's progress safe.</summary>
public sealed class CloudFolder(string path) : StandIn("Cloud"), ICloudStore {
  public const string Lane = "cloud";

  /// <summary>Letters; far more than any player's copy takes. A longer document is read as one that was cut, and so as damaged.</summary>
  private const int LongestDocument = 1 << 24;

  /// <summary>A drive that hangs keeps a thread for each question until it answers.</summary>
  private const int MostQuestions = 10;

  private int _questions;

  // Where even the folder above is missing, a drive isn't connected: that is no empty cloud.
  public Task Start() => Ask(() => Directory.GetParent(Path.TrimEndingDirectorySeparator(path)) is { Exists: false }
    ? throw new DirectoryNotFoundException($"{path} can't be reached") : Directory.CreateDirectory(path));

  public Task<CloudUser> SignIn() => Ask(() => new CloudUser(Guid.NewGuid().ToString("N")));

  public async Task<string?> Read(string node) {
    string? document = await Ask(() => {
      try { return TextOf(node); }
      catch (FileNotFoundException) { return null; }
    });
    return TalksNonsense ? document?[..(document.Length / 2)] ?? "<html>" : document;
  }

  public Task Write(string node, string document) => Tell(() => SafeFile.Write(FileOf(node), document));

  public Task PutAside(string node, string document) => Tell(() => {
    if (TextOf(node) != document) throw new IOException($"{node} holds another document");
    File.Move(FileOf(node), FileOf(node) + ".damaged", overwrite: true);
  });

  private async Task<T> Ask<T>(Func<T> work) {
    await Reach();
    if (_questions >= MostQuestions) throw new IOException($"{path} doesn't answer");
    _questions++;
    try { return await Background.Run(work, Lane); }
    finally { _questions--; }
  }

  private Task Tell(Action work) => Ask(() => { work(); return true; });

  private string TextOf(string node) {
    using var file = File.OpenText(FileOf(node));
    char[] letters = new char[Math.Min(file.BaseStream.Length, LongestDocument)];
    return new(letters, 0, file.ReadBlock(letters));
  }

  private string FileOf(string node) =>
    CloudDatabase.IsNode(node)
      ? Path.Combine(path, node + ".json")
      : throw new ArgumentException($"'{node}' is no node");
}
