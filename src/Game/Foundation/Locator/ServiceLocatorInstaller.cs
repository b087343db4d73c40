using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Foundation.Locator;

/// <summary>Brings up the services of a layout: those that need no other, those of templates, those of data, and last the rest.</summary>
public abstract class ServiceLocatorInstaller : Component {
  /// <summary>Templates, each with a service that registers itself when it is made.</summary>
  public List<SceneObject> ServicesPrefabs = [];

  /// <summary>Holders of data, some of which are services.</summary>
  public List<Component> DataAssetServices = [];

  public static T InitializeService<T>() where T : IService, new() {
    var service = new T();
    (service as IInitializableService)?.Init();
    return service;
  }

  protected override void OnCreate() {
    InstallIndependantServices();
    InstantiatePrefabs();
    InstallScriptableServices();
    InstallDependantServices();
  }

  protected abstract void InstallIndependantServices();

  protected virtual void InstantiatePrefabs() {
    foreach (SceneObject template in ServicesPrefabs) {
      if (template.Get<IService>() is null) Log.Error($"{template.Name} is not a IService registrable in service locator");
      else Layouts.Copy(template, Object).Get<IInitializableService>()?.Init();
    }
  }

  protected virtual void InstallScriptableServices() {
    foreach (var service in DataAssetServices.OfType<IService>()) {
      (service as IInitializableService)?.Init();
      service.RegisterMe();
    }
  }

  protected virtual void InstallDependantServices() { }
}
