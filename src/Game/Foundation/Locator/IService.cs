namespace Morvane.Game.Foundation.Locator;

/// <summary>What others find through the <see cref="ServiceLocator"/>, by an interface derived from this one.</summary>
public interface IService {
  void RegisterMe();

  /// <summary>The locator has let go of it.</summary>
  void Unregistered() { }
}

/// <summary>A service that its installer has to prepare.</summary>
public interface IInitializableService : IService {
  void Init();
}
