using Morvane.Game.Data.Machines;
using Morvane.Game.Data.Tournaments;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Tournaments;

/// <summary>Owns the live tournaments, one of a type at most, each stored in a file of its own.</summary>
public sealed partial class SocialData(SocialLogic logic) {
  public List<TournamentController> Tournaments = [];

  /// <summary>What each kind of opponent wins. The worker reads it: it is replaced, never changed.</summary>
  public Dictionary<EAiTypes, ProbabilityItem<float>[]> GloabalAi { get; private set; } = [];

  /// <summary>The share of the pool by place.</summary>
  public static IReadOnlyList<float> JackpotWinTables => AllDefinitions.Social.JackpotTable();

  /// <summary>The patterns of a group's opponents.</summary>
  public static IReadOnlyList<PlayerSettingsVo> PlayerGroups(EPlayerGroup group) => AllDefinitions.Social.AiPlayerGroups(group);

  /// <summary>All that exist, the highest first.</summary>
  public static List<string> TournamentTypes() =>
    [.. SlotsFactory.GetDefinitions().Where(machine => machine._Category == ESlotCategory.Social).Select(machine => machine._SlotId)];

  public TournamentController? Find(string type) {
    foreach (var tournament in Tournaments)
      if (tournament.Type == type) return tournament;
    return null;
  }

  /// <summary>At the start and after every login. Nothing of what was there before is written back.</summary>
  public void Init() {
    GloabalAi = Enum.GetValues<EAiTypes>().ToDictionary(kind => kind, AllDefinitions.Social.AiBrain);
    Load();
    Regenerate();
    foreach (var setup in AllDefinitions.Social.Tournaments())
      TrySetupOnboarding(setup.TournamentType, AllDefinitions.Social.OnBoardingDifficulties());
  }

  public void Load() {
    Tournaments = [];
    foreach (string type in TournamentTypes()) {
      // The type in the record becomes the name of a file when it is saved.
      if (LocalStorage.Load<TournamentDataVo>(SocialHelper.JACKPOT_SOCIAL_SAVEID + type) is not { } record || record.Type != type) continue;
      Tournaments.Add(new(record));
      Tournaments[^1].Init(logic);
    }
    FilterInactive(Tournaments);
    OnLoadCheck();
  }

  public void OnLoadCheck() {
    if (!Tournaments.TrueForAll(tournament => tournament.IsValid())) SocialEvents.ON_DATA_CORRUPTION.Dispatch();
  }

  /// <summary>What is damaged is made anew; the others keep their scores.</summary>
  public void OnDataCorruption() {
    Log.Warning("[SOCIAL]: OnDataCorruption!");
    Tournaments.RemoveAll(tournament => !tournament.IsValid());
    Regenerate();
  }

  public void OnPlayerLeft(TournamentController tournament) => tournament.Save();

  /// <summary>A claim that the last run left open is over if the profile has its prize, and begins again if not.</summary>
  private static void FilterInactive(List<TournamentController> tournaments) {
    foreach (var tournament in tournaments)
      if (tournament.IsPaid) tournament.State = ETournamentState.CLAIMED;
      else if (tournament.State == ETournamentState.CLAIMING) tournament.State = ETournamentState.FINISHED;
  }
}
