using Morvane.Game.Outside.Config;

namespace Morvane.Game.Start;

/// <summary>The least start, for a scene without the game: time-outs, and the configuration that the game brings along.</summary>
public sealed class MainContextLite : Component {
  private const double ConfigDelay = 2;

  public static MainContextLite Instance { get; private set; }

  protected override void OnCreate() {
    Instance = this;
    ServerModel.Instance = new();
    Object.Add<CallBackManager>().AddCallBack(ConfigDelay, () => ServerModel.Instance.CurrentServerConfig = new());
  }
}
