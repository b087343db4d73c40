using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Inspection;
using Morvane.Game.Foundation.Objects;

namespace Morvane.Tests.Game.Foundation;

/// <summary>Objects are pooled, copied and found.</summary>
public sealed class ObjectTests : SmallWorld {
  public sealed class Firefly : Component, IIdentificable {
    public int Id { get; set; }
    public int Enablings;

    protected override void OnEnable() => Enablings++;
  }

  public sealed class Fireflies : ComponentPool<Firefly>;

  public sealed class Swarms : PrefabPool<Firefly> {
    protected override void ResetInstance(Firefly insatnce) => insatnce.Enablings = 0;
  }

  [Fact]
  public void Pools_hand_out_what_came_back_and_grow_unseen() {
    SceneObject scene = Make("""
      <Group is="Fireflies Swarms" InitPoolSize="1" PreloadCount="1">
        <Group id="Prefab" template="yes" is="Firefly"/>
        <Group id="EffectsPrefabs[]" template="yes" is="Firefly"/><Group id="EffectsPrefabs[]" template="yes" is="Firefly" scale="3"/>
      </Group>
      """), stage = new("Stage");
    World.Update();
    var (flies, swarms) = (scene.Get<Fireflies>()!, scene.Get<Swarms>()!);
    Firefly fly = flies.Get(stage);
    flies.Release(fly);
    flies.Release(fly);
    Assert.Same(fly, flies.Get(stage));
    Assert.Equal((2, 1), (fly.Enablings, flies.Get(stage).Enablings));
    Assert.EndsWith("Increase pool", Assert.Single(Heard));

    Firefly large = swarms.GetEffect(swarms.EffectsPrefabs[1], stage);
    Assert.Equal((2, 3, true), (large.Id, large.Object.LocalScale.X, large.Object.ActiveInTree));
    swarms.ReleaseInactive(large);
    Assert.NotSame(large, swarms.GetEffect(swarms.EffectsPrefabs[1]));
    World.Update();
    Assert.Same(large, swarms.GetEffect(swarms.EffectsPrefabs[1]));
  }

  public sealed class Lantern : Component {
    public SceneObject Wick, Glass;
    public SceneObject? Shade;
  }

  [Fact]
  public void The_search_names_what_is_needed_and_gone_also_where_it_is_hidden() {
    SceneObject scene = Make("""
      <Group is="MissingComponents"><Group id="Spare" is="Lantern" active="no"><Group id="Wick"/><Group id="Glass"/></Group></Group>
      """);
    var search = scene.Get<MissingComponents>()!;
    search.Search();
    Assert.Empty(search.Missings);
    scene.GetInChildren<Lantern>(inactive: true)!.Glass.Destroy();
    search.Search();
    Assert.Equal(new ObjectField(scene.Children[0], "Glass"), Assert.Single(Assert.Single(search.Missings).Fields));
  }

  [Fact]
  public void A_missing_layout_gives_nothing() {
    Assert.Null(ObjectFactoryGO._getNewObject("Made"));
    Assert.Equal(["resource can not be laoded prefabID:Made"], Heard);
    Make("<Firefly/>");
    Assert.Null(LoadResourcesCache.Instance.LoadAndInit<Firefly>("Made"));
    Assert.Equal(1, new LoadResourcesCache().LoadAndInit<Firefly>("Made")!.Enablings);
  }

  [Fact]
  public void Components_are_copied_and_found_all_through_their_tree() {
    SceneObject scene = Make("""<Group is="Firefly"><Group id="B" is="Firefly" Id="2"/><Group id="A" is="Firefly" Id="1"/></Group>""");
    var (top, second) = (scene.Get<Firefly>()!, scene.Children[0].Get<Firefly>()!);
    Assert.Equal([0, 2, 1, 0], scene.GetComponentsWithChildren<Firefly>(includeInactive: false).Select(fly => fly.Id));
    Assert.Equal([0, 0, 2, 1, 0, 0], second.Object.GetComponentsInHierarchy<Firefly>(includeInactive: false).Select(fly => fly.Id));
    Assert.Equal(["A", "B"], ComponentExtensions.FindSceneObjectsWithComponent<Firefly>().Take(2).Select(thing => thing.Name));

    Assert.Null(scene.Add<FrameWorkTests.Early>().GetCopyOf(second));
    Assert.Same(top, top.GetCopyOf(second));
    Assert.Equal((2, scene), (top.Id, top.Object));
    second.DestroySave();
    World.Update();
    second.DestroySave();
    Assert.Null(scene.Children[0].Get<Firefly>());
  }
}
