namespace Morvane.Game.Foundation.Settings;

/// <summary>The game's account at the service that learns where players come from.</summary>
public sealed record AttributionSettings(string AppKey = "", string AppId = "", bool DebugLog = false);
