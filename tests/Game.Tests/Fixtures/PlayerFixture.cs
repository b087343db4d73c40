using Morvane.Game.App.Device;

namespace Morvane.Tests.Game.Fixtures;

/// <summary>A player with an empty purse, and no game around him.</summary>
public sealed class PlayerFixture : IDisposable {
  private readonly DataFolder _data = new();

  public PlayerFixture() {
    var now = new DateTime(2026, 3, 1, 12, 0, 0, DateTimeKind.Utc);
    World.Start(now);
    var host = new SceneObject("Player");
    host.Add<CallBackManager>();
    host.Add<GameModel>();
    UserModel.Instance = new();
    TimeManager.Init(Profile.TimeManagerState, now);
  }

  public UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  public void Dispose() => _data.Dispose();
}
