namespace Morvane.Game.Outside.Cloud;

/// <summary>Keeps one document for each player. Every answer may come late, fail with an exception, or never come.</summary>
public interface ICloudStore {
  /// <summary>Null when there is none.</summary>
  Task<string?> Read(string node);

  Task Write(string node, string document);

  /// <summary>Keeps a document that can't be read under another name, so that the next one doesn't take its place.</summary>
  Task PutAside(string node);
}
