using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;
using Morvane.Game.Data.Machines;

namespace Morvane.Game.Lobby.Advertising;

/// <summary>A machine or a building that the house advertises.</summary>
public sealed record Attraction(string Title, string Picture, int Level, bool IsMachine) {
  /// <summary>Of each kind so many take turns.</summary>
  private const int Nearest = 4;

  private static int _shown;

  /// <summary>The loop of its picture.</summary>
  public string Clip => IsMachine ? Picture : "City/" + Path.GetFileName(Picture);

  public bool IsLocked => Level > ProfileHelper.GetPlayerLevel();

  /// <summary>By turns a machine and a building of those that the player will open next; the last ones when he has them all.</summary>
  public static Attraction Next() {
    int turn = _shown++;
    List<Attraction> all = [.. (turn % 2 == 0 ? Machines() : Buildings()).OrderBy(attraction => attraction.Level)];
    List<Attraction> choice = all[^1].IsLocked ? [.. all.Where(attraction => attraction.IsLocked).Take(Nearest)] : all[^Nearest..];
    return choice[turn / 2 % choice.Count];
  }

  private static IEnumerable<Attraction> Machines() => SlotsFactory.GetDefinitions()
    .Where(machine => machine._Category == ESlotCategory.Classic)
    .Select(machine => new Attraction(machine._Tittle, machine._SpriteIconURL, machine._LevelNeed, IsMachine: true));

  private static IEnumerable<Attraction> Buildings() => BuildingFactory.GetDefinitions<BuildingDefinition>()
    .Where(building => building is { _ShowInShop: true, IsDecoration: false })
    .Select(building => new Attraction(
      building._Tittle, BuildingLooks.PictureOf(building.LookAt(building._MaxLevel)), building._UnlockOnPlayerLevel, IsMachine: false));
}
