using Morvane.Engine.Time;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Cloud;

/// <summary>A folder as the cloud: one that is backed up, or shared with another PC, keeps a player's progress safe.</summary>
public sealed class CloudFolder(string path) : ICloudStore {
  public const string Lane = "cloud";

  public Task<string?> Read(string node) => Background.Run(() => File.Exists(FileOf(node)) ? File.ReadAllText(FileOf(node)) : null, Lane);

  public Task Write(string node, string document) => Background.Run(() => {
    Directory.CreateDirectory(path);
    SafeFile.Write(FileOf(node), document);
  }, Lane);

  public Task PutAside(string node) => Background.Run(() => File.Move(FileOf(node), FileOf(node) + ".damaged", overwrite: true), Lane);

  private string FileOf(string node) =>
    node.Length == 32 && node.All(char.IsAsciiHexDigitLower) ? Path.Combine(path, node + ".json") : throw new ArgumentException($"'{node}' is no node");
}
