using Morvane.Engine.Input;
using Morvane.Game.App.Device;
using Morvane.Game.Data.Machines;
using Morvane.Game.LiveEvents;

namespace Morvane.Game.Lobby.Menu;

/// <summary>The machines of the lobby, side by side in a field that the player scrolls.</summary>
public sealed class SlotGamesScroller : Component {
  private const float Cell = 95, Margin = 20, Height = 290;

  /// <summary>The field begins with room for the tile of the live event.</summary>
  private const int LiveOpsColumns = 3;

  /// <summary>So far the machines are drawn behind the event's edge, for its round corners; the arrow stands so far beside it.</summary>
  private const float BehindEvent = 20, HintBesideEvent = 20;

  private readonly List<SlotGameItem> m_SlotGamesView = [], m_CachcedCityShopItemsView = [];
  private readonly Dictionary<ESlotCategory, Vector2> m_lastPosition = [];
  private ILiveOpsItem[] m_LiveOpsItems = [];
  private SlotGameItem? m_CurrentLiveOps;
  private ESlotCategory m_CurrentCategory = ESlotCategory.Classic;
  private string? m_selectSlot, m_ShowingLiveOpsSlot;
  private Vector2 _stretch;

  public SlotGameItem _PrefabItemSize2x2, _PrefabItemSize2x4, _PrefabItemSize3x4;
  public SceneObject _ScrollContainer;
  public ScrollView _ScrollRect;

  /// <summary>Holds the tiles of the events, which don't scroll.</summary>
  public SceneObject Events;

  /// <summary>Cuts the field off behind the event.</summary>
  public SceneObject Passage;
  public SceneObject LeftHint;

  public static IEnumerable<SlotsDefinition> GetSlotsInCategory(ESlotCategory categoryId) =>
    SlotsFactory.GetDefinitions().Where(machine => machine._Category == categoryId);

  /// <summary>Shows every tile as the player's level and statistics want it now. The field stays where the player left it.</summary>
  public void Init(string? selectSlot) {
    m_selectSlot = selectSlot;
    OpenCategory(ESlotCategory.Classic, selectSlotId: null);
    if (m_CurrentLiveOps != null) RedrawItem(m_CurrentLiveOps);
  }

  public string? GetSelectedSlot() => m_selectSlot;

  /// <param name="selectSlotId">The machine to scroll to; without one the category stands where the player left it.</param>
  public void OpenCategory(ESlotCategory category, string? selectSlotId) {
    m_lastPosition[m_CurrentCategory] = _ScrollRect.Content.At;
    m_CurrentCategory = category;
    ClearView();
    DrawView(GetSlotsInCategory(category));
    _ScrollRect.StopMovement();
    // The nudge makes the view settle within its new ends and tell its listeners.
    _ScrollRect.Content.At = m_lastPosition.GetValueOrDefault(category) + Vector2.UnitX;
    SelectSlot(selectSlotId);
  }

  public void SelectSlot(string? selectSlotId) {
    SlotGameItem? tile = m_SlotGamesView.Find(shown => shown._SlotId == selectSlotId);
    if (tile != null) _ScrollRect.Content.At = new(-tile.Object.At.X * _ScrollRect.Content.LocalScale.X, 0);
  }

  public void RedrawItem(SlotGameItem item) => item.Redraw();

  /// <summary>One of the machines that the player sees and can play, by lot.</summary>
  public SlotGameItem? AnyOpenTileInSight() {
    var open = m_SlotGamesView.FindAll(tile => tile.IsOpen && IsInSight(tile.Face.Object.Position.X));
    return open.Count == 0 ? null : Randomizer.RandomFromList(open);

    bool IsInSight(float x) => x > LeftHint.Position.X && x < World.ScreenSize.X / 2;
  }

  protected override void OnCreate() {
    m_LiveOpsItems = [.. Object.AllInChildren<ILiveOpsItem>(inactive: true)];
    foreach (var item in m_LiveOpsItems) ((Component)item).Object.Active = false;
    LiveOpsController.Instance.Init(m_LiveOpsItems);
  }

  protected override void OnEnable() {
    LiveOpsController.Instance.ChooseEvent();
    SetLiveOps();
    LiveOpsController.NewEventSignal.Add(OnNewLiveOps);
  }

  protected override void OnDisable() => LiveOpsController.NewEventSignal.Remove(OnNewLiveOps);

  protected override void OnFrame() {
    if (_stretch == World.Stretch) return;
    _stretch = World.Stretch;
    // On a window taller than usual the tiles grow with it instead of leaving room above and below.
    _ScrollRect.Content.LocalScale = Events.LocalScale = new(_stretch.Y, _stretch.Y, 1);
    float eventEdge = LiveOpsColumns * Cell * _stretch.Y / _stretch.X;
    Passage.Pivot = new((BehindEvent - eventEdge) / Passage.Size.X, .5f);
    LeftHint.At = LeftHint.At with { X = _ScrollRect.Object.At.X + eventEdge + HintBesideEvent };
  }

  private void OnNewLiveOps() {
    SetLiveOps();
    if (m_CurrentLiveOps == null) return;
    // The new event turns up like a card.
    m_CurrentLiveOps.Face.Object.LocalScale = new(0, 1, 1);
    m_CurrentLiveOps.Face.Object.ScaleXTo(1, .5).Ease(Eases.OutBack);
  }

  private void SetLiveOps() {
    string slotId = GameModel.Instance.GameState.LiveOps.SlotID;
    if (slotId == m_ShowingLiveOpsSlot) return;
    if (m_CurrentLiveOps != null) m_CurrentLiveOps.Object.Active = false;
    m_ShowingLiveOpsSlot = slotId;
    m_CurrentLiveOps = Array.Find(m_LiveOpsItems, item => item.SlotID == slotId) is { } found ? ((Component)found).Get<SlotGameItem>() : null;
    if (m_CurrentLiveOps != null) m_CurrentLiveOps.Object.Active = true;
  }

  private void ClearView() {
    foreach (var tile in m_SlotGamesView) tile.Object.Active = false;
    m_CachcedCityShopItemsView.AddRange(m_SlotGamesView);
    m_SlotGamesView.Clear();
  }

  private void DrawView(IEnumerable<SlotsDefinition> machines) {
    var field = new TileField(LiveOpsColumns);
    foreach (SlotsDefinition machine in machines) {
      var (_, columns, rows) = GetTypePredab(machine._Size);
      if (field.Place(columns, rows) is not var (column, row)) continue;
      SlotGameItem? tile = m_CachcedCityShopItemsView.Find(known => known._SlotId == machine._SlotId);
      if (tile == null) tile = Create(machine);
      m_CachcedCityShopItemsView.Remove(tile);
      m_SlotGamesView.Add(tile);
      tile.Object.At = new(Cell * column, -Cell * row);
      tile.Object.Active = true;
      RedrawItem(tile);
    }
    _ScrollRect.Content.Size = new(Margin + Cell * field.Width, Height);
  }

  private SlotGameItem Create(SlotsDefinition machine) {
    SlotGameItem tile = Layouts.Copy(GetTypePredab(machine._Size)._Prefab, _ScrollContainer);
    tile.Object.Name = machine._SlotId;
    tile.SetDefinition(machine);
    return tile;
  }

  private PrefabDefinition GetTypePredab(string size) => size switch {
    SlotsDefinition.SIZE_3x4 => new(_PrefabItemSize3x4, Columns: 3, Rows: 4),
    SlotsDefinition.SIZE_2x4 => new(_PrefabItemSize2x4, Columns: 2, Rows: 4),
    _ => new(_PrefabItemSize2x2, Columns: 2, Rows: 2),
  };

  /// <summary>The template of a tile, and the cells that it covers.</summary>
  private readonly record struct PrefabDefinition(SlotGameItem _Prefab, int Columns, int Rows);
}
