namespace Morvane.Game.Outside.Attribution;

/// <summary>Learns which campaign brought a player, and what the advertisements that he sees earn.</summary>
public interface IAttribution {
  void SetDebugLog(bool isOn);

  void SetCustomerUserId(string userId);

  void Init(string appKey, string appId);

  void Start();

  void LogAdRevenue(AdRevenue revenue);
}

/// <summary>What one showing of an advertisement has earned.</summary>
public sealed record AdRevenue(
  string Network, string Platform, string AdUnit, string Format, double Value, string Currency, string Country, string Placement);
