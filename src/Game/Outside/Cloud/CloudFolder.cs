using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Cloud;

/// <summary>A folder as the cloud: one that is backed up, or shared with another PC, keeps a player's progress safe.</summary>
public sealed class CloudFolder(string path) : StandIn("Cloud"), ICloudStore {
  public const string Lane = "cloud";

  // Where even the folder above is missing, a drive isn't connected: that is no empty cloud.
  public Task Start() => Ask(() => Directory.GetParent(Path.TrimEndingDirectorySeparator(path)) is { Exists: false }
    ? throw new DirectoryNotFoundException($"{path} can't be reached") : Directory.CreateDirectory(path));

  public Task<CloudUser> SignIn() => Ask(() => new CloudUser(Guid.NewGuid().ToString("N")));

  public async Task<string?> Read(string node) {
    string? document = await Ask(() => {
      try { return File.ReadAllText(FileOf(node)); }
      catch (FileNotFoundException) { return null; }
    });
    return TalksNonsense ? document?[..(document.Length / 2)] ?? "<html>" : document;
  }

  public Task Write(string node, string document) => Tell(() => SafeFile.Write(FileOf(node), document));

  public Task PutAside(string node, string document) => Tell(() => {
    if (File.ReadAllText(FileOf(node)) != document) throw new IOException($"{node} holds another document");
    File.Move(FileOf(node), FileOf(node) + ".damaged", overwrite: true);
  });

  public Task KeepSpare(string node, string document) => Tell(() => SafeFile.Write(FileOf(node) + ".replaced", document));

  private async Task<T> Ask<T>(Func<T> work) {
    await Reach();
    return await Background.Run(work, Lane);
  }

  private async Task Tell(Action work) {
    await Reach();
    await Background.Run(work, Lane);
  }

  private string FileOf(string node) =>
    node.Length == 32 && node.All(char.IsAsciiHexDigitLower)
      ? Path.Combine(path, node + ".json")
      : throw new ArgumentException($"'{node}' is no node");
}
