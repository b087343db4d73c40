using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Bonus.Banners;

/// <summary>News that waits for its turn on the screen, or is on it.</summary>
public class NotificationVo {
  public const float UntilItGoes = -1;

  /// <summary>Its banner, while it is shown.</summary>
  [NotStored] public SceneObject? TargetGo;
  public bool IsActive;

  /// <summary>It outlives the run.</summary>
  public bool SaveToProfile;

  /// <summary>Seconds left on the screen.</summary>
  public float StayTime = UntilItGoes;

  /// <summary>How many may be shown at once while this is the first of them.</summary>
  public int MaxPerScreen = 1;
  public List<NotifCondition> Conditions = [];

  /// <summary>Whether both tell the same.</summary>
  public virtual bool Equals(NotificationVo target) => target.GetType() == GetType();

  public sealed class JackpotNotificationVo : NotificationVo {
    public string JackpotID = "";

    /// <summary>What was won: the jackpot's value in bets, or coins where those are known.</summary>
    public double WinBase;

    /// <summary>It wasn't the player who won it.</summary>
    public bool IsExpired;
    public bool IsInCoins;

    public override bool Equals(NotificationVo target) => target is JackpotNotificationVo other && other.JackpotID == JackpotID;
  }
}
