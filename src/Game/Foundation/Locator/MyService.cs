namespace Morvane.Game.Foundation.Locator;

/// <summary>The pattern to copy for a service: an interface, a component that offers it while it lives, and one that uses it.</summary>
public interface IMyService : IService;

public sealed class MyService : Component, IMyService {
  public void RegisterMe() => ServiceLocator.RegisterInstance<IMyService>(this);

  protected override void OnCreate() => RegisterMe();
  protected override void OnDestroy() => ServiceLocator.UnregisterInstance<IMyService>();
}

public sealed class MyConsument : Component {
  public IMyService? myService { get; private set; }

  // By then all of its layout is made, in whichever order it stands.
  protected override void OnFirstFrame() => myService = ServiceLocator.Get<IMyService>();
}
