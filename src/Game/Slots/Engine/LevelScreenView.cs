using Morvane.Engine;
using Morvane.Engine.Input;
using Morvane.Game.Data.Machines;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Slots.Engine.Bar;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Engine;

/// <summary>The screen on which a machine is played. Write the machine into it, then show it.</summary>
[ScreenViewPath("LevelScreen")]
[Alone(Machine = SlotsFactory.SlotDefMultiplay)]
public sealed class LevelScreenView : ScreenView {
  public static LevelScreenView Instance;

  /// <summary>The machine to open next, or the one that is open.</summary>
  public SlotsDefinition _CurrentSlotsDefinition;

  /// <summary>The open machine; equals null when there is none.</summary>
  public MasterEngine? CurrentLevelEngine { get; private set; }

  /// <summary>The same for those who may ask before this screen is made.</summary>
  public static MasterEngine? OpenMachine => Instance == null ? null : Instance.CurrentLevelEngine;

  public static bool IsOpen(string slotId) => OpenMachine != null && OpenMachine.SlotsDefinition.SlotId == slotId;

  /// <summary>Opens a machine in place of whatever is open.</summary>
  public static void OpenSlot(string slotId) {
    Instance._CurrentSlotsDefinition = SlotsFactory.GetDefinition(slotId)!;
    ScreenHolder.Instance.GoTo<LevelScreenView>();
  }

  public override bool IsAtRest => CurrentLevelEngine == null || CurrentLevelEngine.IsAtRest;

  protected override void OnCreate() => Instance = this;

  public override void Init() {
    base.Init();
    try {
      LoadLevel(_CurrentSlotsDefinition);
    } catch (InvalidDataException error) {
      Faults.Report(error, _CurrentSlotsDefinition._SlotId);
      CallBackManager.Instance.AddCallBack(delay: 0, LeaveDamagedMachine);
      return;
    }
    ListaTopScript.Instace.SetupOrderForLevelScreen(Object);
    Object.LoadPictures();
  }

  public override void FadeOut() {
    CloseLevel();
    base.FadeOut();
  }

  public override void NavigationBackClicked() {
    if (HitTest.Reaches(ListaTopScript.Instace.BackButton)) ListaTopScript.Instace.BackButtonClick();
  }

  /// <summary>Opens a machine in place of the one that is open. Its data is read first, so that nothing is lost when that fails.</summary>
  public void LoadLevel(SlotsDefinition levelDefinition) {
    MachineRules.PlayableData(levelDefinition.SlotDataLevelPrefabId);
    CloseLevel();
    SoundModelNew.Instance.LoadEffects(levelDefinition.SlotDataLevelPrefabId);
    CurrentLevelEngine = Layouts.Create(levelDefinition._LevelPrefabId, Object).Get<MasterEngine>()!;
    var listaBot = Layouts.Create("Prefabs/ListaBot", Object).Get<ListaBotScript>()!;
    listaBot.Init(CurrentLevelEngine);
    CurrentLevelEngine.Init(listaBot);
    SetupPosition(CurrentLevelEngine.Object);
  }

  public void SetupPosition(SceneObject engineTran) {
    engineTran.SetParent(Object, keepPlace: false);
    engineTran.At = Vector2.Zero;
  }

  private static void LeaveDamagedMachine() {
    ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
    ScreenHolder.Instance.ShowScreen<OutOfOrderPopupView>();
  }

  private void CloseLevel() {
    if (CurrentLevelEngine == null) return;
    CurrentLevelEngine.Deinit();
    CurrentLevelEngine.Object.Destroy();
  }
}
