using static Morvane.Game.App.Opponents.OpponentsConfig;

namespace Morvane.Game.App.Opponents;

/// <summary>Makes up a field of opponents that is the same whenever its seed is.</summary>
public sealed class OpponentManager {
  private static OpponentManager? _instance;

  private readonly OpponentsConfig m_Config = Load();

  public static OpponentManager Instance => _instance ??= new();

  /// <summary>Nobody with a real name comes twice; when they have run out, the rest is anonymous.</summary>
  public List<Opponent> GetOpponents(int count, float realNamesChance, int? seed = null, bool checkAnonDuplicity = true) {
    var random = new SeedRandom(seed);
    List<Opponent> candidates = [.. m_Config.Opponents], field = [];
    for (int anonymous = 0; field.Count < count;) {
      if (candidates.Count > 0 && (realNamesChance >= 1 || realNamesChance >= random.Value)) {
        int index = random.Range(0, candidates.Count - 1);   // the last one waits until nobody else is left
        field.Add(candidates[index]);
        candidates.RemoveAt(index);
        continue;
      }
      int id = random.Range(MinAnonymousID, MaxAnonymousID + 1);
      if (checkAnonDuplicity && anonymous++ <= MaxAnonymousID - MinAnonymousID)
        while (field.Exists(other => other.ID == id)) id = id == MaxAnonymousID ? MinAnonymousID : id + 1;
      bool female = random.Value > .5f;
      field.Add(new() { ID = id, Female = female, Name = AnonymousName(id), ProfilePicture = GetAnonymousSprite(female) });
    }
    return field;
  }

  public Opponent GetOpponent(float realNamesChance, int? seed = null) => GetOpponents(1, realNamesChance, seed, checkAnonDuplicity: false)[0];

  public Picture? GetAnonymousSprite(bool female) => female ? m_Config.AnonymousFemaleIcon : m_Config.AnonymousMaleIcon;
}
