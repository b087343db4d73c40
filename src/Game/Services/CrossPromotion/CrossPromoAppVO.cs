/*
 * Holds what the server last said about a program, with its impressions and its way from accepted
 * installation to paid reward.
 */
namespace Morvane.Game.Services.CrossPromotion;

/// <summary>A promoted program as the player saw it.</summary>
public sealed class CrossPromoAppVO {
  public string _PackageName = "";
  public string _UrlCustomLink = "";
  public int _Impressions;
  public int _LastServerReward;
  public string _LastServerPictureURL = "";
  public bool _IsRewarded;
  public bool _InstallAccepted;
  public int _Priority;
  public List<string> _AllowedCountries = [];
}
