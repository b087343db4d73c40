using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.App.Device;

/// <summary>Keeps what belongs to this PC. Change the state in place, then call <see cref="Save"/>.</summary>
public sealed class GameModel : Component {
  private const string StateKey = "GameState";
  private const double REFRESH_SAVE_TIME = 1;

  private double _untilSave = REFRESH_SAVE_TIME;

  public static GameModel Instance { get; private set; }

  /// <summary>The tester's tools are there; the setting `DeveloperOptions` says so.</summary>
  public static bool debug_mode => GameSettings.Current.DeveloperOptions;

  public GameStateVO GameState { get; private set; } = new();

  /// <summary>The state changed since it was written.</summary>
  public bool m_canSaveGameState;

  public void Init() => GameState = SimpleLocalStorage.Get<GameStateVO>(StateKey) ?? new();

  /// <summary>Marks the state as changed: it is written within a second, or at once.</summary>
  public void Save(bool instantSave) {
    m_canSaveGameState = true;
    if (instantSave) TrySave();
  }

  public void TrySave() {
    if (!m_canSaveGameState) return;
    SimpleLocalStorage.Set(StateKey, GameState);
    m_canSaveGameState = false;
  }

  protected override void OnCreate() {
    Instance = this;
    Init();
    Application.Quitting += TrySave;
  }

  protected override void OnFrame() {
    if ((_untilSave -= Clock.UnscaledDelta) > 0) return;
    _untilSave = REFRESH_SAVE_TIME;
    TrySave();
  }
}
