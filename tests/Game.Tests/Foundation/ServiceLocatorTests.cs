using Morvane.Engine.Window;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Locator;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Foundation.Storage.Persistent;

namespace Morvane.Tests.Game.Foundation;

public sealed class ServiceLocatorTests : SmallWorld {
  public interface IPost : IService;

  public sealed class Post : Component, IPost, IInitializableService {
    public void Init() => Log.Debug("init", Object.Name);
    public void RegisterMe() => ServiceLocator.RegisterInstance<IPost>(this);
    public void Unregistered() => Log.Debug("gone", Object.Name);
  }

  public sealed class MyInstaller : ServiceLocatorInstaller {
    protected override void InstallIndependantServices() => Log.Debug("first", "");
    protected override void InstallDependantServices() => Log.Debug("last", ServiceLocator.TryGet<IPost>() is not null);
  }

  public sealed class Single : SingletonMono<Single>;

  public sealed class Diary : PersistentComponent<string[]> {
    public string[] Lines = [];

    public bool Read() => Load();
    protected override void OnLoaded(string[] loadeData) => Lines = loadeData;
    protected override string[] OnSave() => Lines;
  }

  [Fact]
  public void Users_wait_for_a_service_and_an_override_stays() {
    Post first = new SceneObject("first").Add<Post>(), second = new SceneObject("second").Add<Post>();
    var told = new List<IPost>();
    Assert.Null(ServiceLocator.TryGet<IPost>(told.Add));
    Assert.EndsWith("but none is registered.", Assert.Throws<InvalidOperationException>(ServiceLocator.Get<IPost>).Message);
    Assert.EndsWith("isn't an interface.", Assert.Throws<InvalidOperationException>(() => ServiceLocator.RegisterInstance(first)).Message);
    first.RegisterMe();
    Assert.EndsWith("is already registered.", Assert.Throws<InvalidOperationException>(second.RegisterMe).Message);
    ServiceLocator.RegisterInstance<IPost>(second, overriden: true);
    first.RegisterMe();
    Assert.Same(second, ServiceLocator.Get<IPost>());
    Assert.Same(first, Assert.Single(told));
    ServiceLocator.UnregisterInstance<IPost>();
    Assert.Equal([" gone  second "], Heard);
  }

  [Fact]
  public void A_service_is_there_for_its_users_as_long_as_it_lives() {
    SceneObject scene = Make("""<Group is="MyConsument"><Group is="MyService"/></Group>""");
    World.Update();
    Assert.Same(scene.GetInChildren<MyService>(), scene.Get<MyConsument>()!.myService);
    scene.Destroy();
    World.Update();
    Assert.Null(ServiceLocator.TryGet<IMyService>());
    Assert.Empty(Heard);
  }

  [Fact]
  public void An_installer_keeps_its_order() {
    Make("""
      <MyInstaller DataAssetServices="#Data" ServicesPrefabs="#Nothing #Template">
        <Group id="Data" is="Post"/><Group id="Nothing" template="yes"/><Group id="Template" template="yes" is="Post"/>
      </MyInstaller>
      """);
    Assert.Equal([" first   ", "Nothing is not a IService registrable in service locator", " init  Template ", " init  Data ",
      " last  True "], Heard);
  }

  [Fact]
  public void A_singleton_is_made_once_and_never_after_its_end() {
    Assert.False(Single.IsInstanceValid());
    Assert.Same(Single.Instance, Single.Instance);
    Single.Instance!.Object.Destroy();
    World.Update();
    Assert.Null(Single.Instance);
    Assert.EndsWith("already destroyed. Returning null.", Assert.Single(Heard));
  }

  [Theory]
  [InlineData("sixteen letters!", true, true)]
  [InlineData("a key that is longer than thirty-two letters", true, true)]
  [InlineData("twenty letters in it", true, false)]
  [InlineData("twenty letters in it", false, true)]
  public void A_record_is_kept_when_the_player_turns_away(string key, bool isEnciphered, bool works) {
    GameSettings.Current = new() { CipherMarker = "Marker" };
    var diary = (Diary)new SceneObject("Diary")
      .Add(new Diary { _Persistent = true, _UniqueDataKey = key, Encrypt = isEnciphered, Lines = ["Marker{3} é"] });
    Desktop.HasFocus = false;
    diary.Lines = [];
    Desktop.HasFocus = true;
    Assert.Equal(works, diary.Read());
    Assert.Equal(works ? ["Marker{3} é"] : [], diary.Lines);
    Assert.Equal(!isEnciphered, SimpleLocalStorage.Store.Get(key) == """["Marker{3} é"]""");
    Assert.Equal(!works, Heard.Any(line => line.StartsWith("Cannot parse to " + key)));
    if (!isEnciphered) return;
    new PreferencesPersistenceService().SetString(key, "damaged");
    Assert.False(diary.Read());
    Assert.StartsWith("Cannot parse from " + key, Heard.Last());
  }

  [Fact]
  public void A_small_record_of_another_kind_counts_as_none() {
    SimpleJsonLocalStorage.Set("lucky", new[] { 7 });
    Assert.Equal("[7]", SimpleLocalStorage.Store.Get("lucky"));
    Assert.Equal([7], SimpleJsonLocalStorage.Get<int[]>("lucky"));
    Assert.Null(SimpleJsonLocalStorage.GetOrNull<string>("lucky"));
    SimpleJsonLocalStorage.Delete("lucky");
    Assert.Null(SimpleJsonLocalStorage.GetOrNull<int[]>("lucky"));
  }
}
