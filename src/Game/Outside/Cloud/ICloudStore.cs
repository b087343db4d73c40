namespace Morvane.Game.Outside.Cloud;

/// <summary>Keeps one document for each player. Every answer may come late, fail with an exception, or never come.</summary>
public interface ICloudStore {
  Task Start();

  /// <summary>Lets the game in without a name.</summary>
  Task<CloudUser> SignIn();

  /// <summary>Null when there is none.</summary>
  Task<string?> Read(string node);

  Task Write(string node, string document);

  /// <summary>Moves a document that can't be read out of the way, and keeps it. Fails when the node holds another one.</summary>
  Task PutAside(string node, string document);
}

public sealed record CloudUser(string UserId);
