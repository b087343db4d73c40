using Morvane.Engine;
using Morvane.Game.App.Device;
using Morvane.Game.Data.Machines;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Slots.Engine.Bar;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Engine.Reels;
using Morvane.Game.Slots.Engine.Sound;
using Morvane.Game.Slots.Engine.States;
using Morvane.Game.Slots.Engine.Symbols;
using Morvane.Game.Slots.Engine.Wins;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Engine;

/// <summary>
/// The open slot machine. Seven states take turns, each once a spin: start, spinning, collecting, process win, feature game,
/// claim win, end of the spin. States, bar, sounds and the machine's own modules meet in the signals and fields here.
/// </summary>
public sealed partial class MasterEngine : Component {
  /// <summary>The name of all motions that stand still while the machine is hidden.</summary>
  public const string TweensId = "LevelEngineTweensId";

  public static MasterEngine Ins;

  /// <summary>The reels with their frame.</summary>
  public SceneObject Window;
  public HighlightLine2 HighlightLine;
  public LineWinPlate? LineWinPlate;
  public RushingLights RushingLights;
  public LinesColors LinesColors = new();
  public List<DefaultCylinder> Cylinders = [];
  public DefaultCylinderItem CylinderPrefab;
  public int _itemWidth = 156;
  public int _itemHeight = 130;
  public Collecting? collectingPrefab;
  public FeatureGame? _featureGamePrefab;

  /// <summary>The class of a popup that greets the player at his first visit of a run, in his first three runs with this machine.</summary>
  public string welcomePopupPrefab = "";

  public TopBarSkin TopBarSkinType = TopBarSkin.Purple;
  public MasterEngineAudioData Audio = new();
  public ReelWeight ReelWeight = new();
  public SpinningSetup SpinningSetup = new();
  public SpinningOverrideSetup SpinningOverride = new();

  public readonly Signal<SpinType> OnSpinStart = new();
  public readonly Signal OnSpinEnd = new();
  public readonly Signal OnFeatureStart = new();
  public readonly Signal OnFeatureEnd = new();
  public readonly Signal OnCollectingEnd = new();
  public readonly Signal<WinInfo> OnWin = new();
  public readonly Signal OnCollect = new();
  public readonly Signal OnWinAnimEnd = new();
  public readonly Signal OnBetChanged = new();

  /// <summary>Told of each reel that has stopped; true for the last one.</summary>
  public readonly Signal<bool> OnCylinderStop = new();

  public bool IsSpinning;

  /// <summary>How many reels have stopped in the last spin; they stop from left to right.</summary>
  public int StoppedReels;

  /// <summary>This spin has drawn a way of running in which the last reel takes its time, and a win hangs on that reel.</summary>
  public bool LastReelLingers;

  /// <summary>And by now it runs alone.</summary>
  public bool IsLastReelTense => LastReelLingers && StoppedReels == Cylinders.Count - 1;

  public bool IsCountingWin;

  /// <summary>The winning lines are on show.</summary>
  public bool IsShowingWin => IsCountingWin && IsWin;

  /// <summary>There is something on the reels to be glad of that stands on no line.</summary>
  public bool Rejoices;

  /// <summary>The spin belongs to a feature game.</summary>
  public bool IsFeatureSpin;

  /// <summary>Modules that pay in their own way switch the counting of lines off.</summary>
  public bool CanProccessWinState = true;

  /// <summary>Cleared for one spin by a plan that takes the place of its lines.</summary>
  internal bool PaysLines = true;

  /// <summary>The prepared result of the running spin.</summary>
  public WinPrototypeVo? LastPrototype;

  private long bet;
  private bool closedInAutoplay;
  private SlotState[] states = [];
  private int currnetStateIndex;
  private MasterEngineAudioController? audioController;

  public SlotsStatsVO SlotStatsInfo { get; private set; }
  public SlotsDefinition SlotsDefinition { get; private set; }
  public MachineRules Rules { get; set; }
  public SlotData SlotData => Rules.Data;
  public SlotGraphicsSo GraphicSo { get; private set; }
  public List<LineDefinitionVo> Lines => Rules.Lines;
  public ListaBotScript ListaBot { get; private set; }
  public WinLinesAnimator WinLinesAnimator { get; private set; }
  public WinShow WinShow { get; private set; }
  public FeatureGame? featureGame { get; private set; }
  public Collecting? collecting { get; private set; }

  /// <summary>Runs what must go on while a popup hides the machine.</summary>
  public MasterEngineCoroutines Coroutines { get; private set; }

  /// <summary>All symbols in the window, reel by reel.</summary>
  public IEnumerable<DefaultCylinderItem> ShownSymbols => Cylinders.SelectMany(reel => reel.Shown);

  /// <summary>Those that stay where they landed, through all spins of a feature.</summary>
  public IEnumerable<DefaultCylinderItem> StayingSymbols =>
    Cylinders.SelectMany(reel => reel.StaticItems).Where(item => item.Object.Active);

  private SlotState CurrentState => states[currnetStateIndex];

  protected override void OnCreate() {
    Ins = this;
    SlotStatsInfo = ProfileHelper.GetSlotsStats(LevelScreenView.Instance._CurrentSlotsDefinition._SlotId);
  }

  public void Init(ListaBotScript listaBot) {
    ListaBot = listaBot;
    SlotsDefinition = LevelScreenView.Instance._CurrentSlotsDefinition;
    Rules = MachineRules.Of(SlotsDefinition);
    ProfileHelper.ReportOpenSlot(SlotsDefinition._SlotId);
    long betBefore = GameModel.Instance.GameState.CurrentSelectedBet;
    Bet = ProfileHelper.GetLastUsedBet(SlotsDefinition._SlotId);
    GraphicSo = WinPrototypes.Instance.GetGraphicsData(SlotsDefinition.SlotDataLevelPrefabId);
    if (betBefore > 0) ListaBot.BetField.RiseFrom(betBefore);
    InitLineColors();
    ResizeSpinningSetups();
    ListaTopScript.Instace.SetSkin(TopBarSkinType);
    WinLinesAnimator = new(this);
    WinShow = new(this);
    Coroutines = new SceneObject("MasterEngineCoroutines").Add<MasterEngineCoroutines>();
    Coroutines.Object.Add<Unattended>().Engine = this;
    InitCollecting();
    InitFeatureGame();

    states = [
      new StartState(this),
      new SpinningState(this),
      new CollectingState(this),
      new ProccessWinState(this),
      new FeatureGameState(this),
      new ClaimWinState(this),
      new EndSpinState(this),
    ];
    foreach (var state in states) state.Init();
    EnterState(0);
    audioController = new(this);
    if (IsWelcomeDue) Coroutines.StartRoutine(Welcome());
    // Last, so that the bar hears of a press on a bet button after the bet has changed.
    ListaTopScript.Instace.ShowExtraCurrency(SlotsDefinition._SlotId);
  }

  public void Deinit() {
    if (states.Length == 0) return;
    CurrentState.Exit();
    PayAll();
    foreach (var state in states) state.DeInit();
    if (featureGame != null) featureGame.Deinit();
    if (collecting != null) collecting.Deinit();
    audioController?.Deinit();
    Clock.Scale = 1;
    Coroutines.Object.Destroy();
    states = [];
  }

  /// <summary>The symbol that shows a place of the grid.</summary>
  public DefaultCylinderItem GetValecItemScript(Vector2IntSer position) => Cylinders[position.x].CylinderItems[position.y + 1];

  public Symbol? GetSymbol(int type) => GraphicSo.Symbols.Data.Find(symbol => symbol.Type == type);

  /// <summary>Whether the symbol pays wherever it stands.</summary>
  public bool IsScatter(int type) => IsType(type, ESymbolType.Scatter);

  /// <summary>Whether it stands in for others.</summary>
  public bool IsWild(int type) => IsType(type, ESymbolType.Wild);

  /// <summary>Closing the machine now would cut off something that the player is watching.</summary>
  public bool IsBusy() => IsWin || IsSpinUnderWay && (IsFeatureSpin || CurrentState is not (ClaimWinState or EndSpinState));

  public bool GetIsButtonsDisabled() => IsSpinning || IsAutoSpin || IsWin;

  public void SetInteractableAllButtonsExceptSpin(bool interactable) {
    ListaTopScript.Instace.SetButtonsInteractable(interactable);
    ListaBot.SetButtonsInteractable(interactable, Bet);
  }

  protected override void OnFrame() {
    if (states.Length == 0) return;
    CurrentState.Update();
    // A state that has nothing to do takes no time.
    while (CurrentState.IsFinished) {
      CurrentState.Exit();
      EnterState((currnetStateIndex + 1) % states.Length);
      CurrentState.Update();
    }
  }

  protected override void OnEnable() => Tweens.ResumeNamed(TweensId);

  protected override void OnDisable() {
    Tweens.PauseNamed(TweensId);
    // What covers the machine isn't hurried with it.
    if (states.Length > 0) RefreshTimeScale(isFastMode: false);
  }

  protected override void OnDestroy() => Tweens.KillNamed(TweensId);

  private void EnterState(int index) {
    currnetStateIndex = index;
    RefreshTimeScale(isFastMode: false);
    CurrentState.Enter();
  }

  private bool IsType(int type, ESymbolType wanted) => SymbolPayTable.Of(type, SlotData.SymbolPayTables)?.IsType(wanted) == true;

  private void InitLineColors() {
    var settings = SlotData.SlotStettings;
    bool fits = settings.LineDefinition == LinesColors.Definiton && LinesColors.Value.Length > 0;
    if (!fits) Faults.Report(new InvalidDataException("Wrong definition of line colors"), SlotsDefinition._LevelPrefabId);
    for (int i = 0; i < Lines.Count; i++) Lines[i].Color = fits ? LinesColors.Value[i % LinesColors.Value.Length] : Color.White;
  }
}

/// <summary>Stands outside the machine, so that its routines go on while the machine is hidden.</summary>
public sealed class MasterEngineCoroutines : Component;
