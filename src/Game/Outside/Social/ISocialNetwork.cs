namespace Morvane.Game.Outside.Social;

/// <summary>Where players have their accounts. Every answer may come late, fail with an exception, or never come.</summary>
public interface ISocialNetwork {
  bool IsInitialized { get; }

  /// <summary>Who is logged in, also since an earlier run; null for nobody.</summary>
  string? UserId { get; }

  /// <summary>It waits for the player, who may take his time.</summary>
  bool IsAsking { get; }

  Task Initialize();

  void ActivateApp();

  /// <summary>Ends when the player has chosen an account, or none.</summary>
  Task LogIn(IReadOnlyList<string> permissions);

  void LogOut();

  Task<SocialAnswer> Request(string path);

  void LogPurchase(double amount, string currency, IReadOnlyDictionary<string, object> parameters);
}

public sealed record SocialAnswer(IReadOnlyDictionary<string, string> Fields, Picture? Picture = null);
