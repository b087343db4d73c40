using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Analytics;

namespace Morvane.Game.Outside.Attribution;

/// <summary>Writes each call to logs/attribution.log; nothing leaves the PC.</summary>
public sealed class AttributionFile() : StandIn("Attribution"), IAttribution {
  public void SetDebugLog(bool isOn) => Write("debug_log", ("on", isOn));

  public void SetCustomerUserId(string userId) => Write("customer_user", ("id", userId));

  public void Init(string appKey, string appId) => Write("init", ("app_key", appKey), ("app_id", appId));

  public void Start() => Write("start");

  public void LogAdRevenue(AdRevenue revenue) => Write("ad_revenue", ("network", revenue.Network), ("platform", revenue.Platform),
    ("value", revenue.Value), ("currency", revenue.Currency), ("country", revenue.Country), ("ad_unit", revenue.AdUnit),
    ("ad_type", revenue.Format), ("placement", revenue.Placement));

  private void Write(string call, params EventParameter[] arguments) =>
    Do(() => LogFile.Append("attribution.log", TalksNonsense ? "?" : EventParameter.Line(call, arguments)));
}
