/*
 * Keeps the shop's departments as lists of shelves and draws one shelf at a time as a strip of
 * cards. OnCreate must have filled m_Definitions before SetParams runs, since SetParams goes
 * straight on to OpenCategory. OpenCategory settles on a department and tab, draws the shelf
 * through DrawDefinitions, marks the menu through SelectButton, then redraws the cards and places
 * the strip. Clicks in the menu come back through OpenCategory too, but without a building to look
 * for. The open department, its tab and the scroll positions live in fields, so a later opening
 * without a building returns to the same place.
 */
using Morvane.Engine.Input;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Tutorial;
using static Morvane.Game.City.Catalogue.BuildingDefinition.Category;

namespace Morvane.Game.City.Market;

/// <summary>The city's shop: departments, a tab for each shelf of the open one, and a strip of cards. It remembers where the player was.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/CityShopPopup")]
public sealed class CityShopPopUpView : ScreenView {
  /// <summary>A child of the menu is named with one of these, for a department's button or its row of tabs, and then the department.</summary>
  public const string MENU = "menu", SUBMENU = "submenu";
  public const string BUILDING = "Buildings";

  /// <summary>Six cards fill the strip, so that it always comes to rest on whole ones.</summary>
  public const float ITEM_SIZE_WIDTH = 146;

  private const float StripHeight = 290, CardY = 6;

  /// <summary>
  /// The order matters: a shelf's place here is the index of its tab in the row of tabs, so
  /// BuildingWestern answers to tab 0 and DecorationDefault to tab 5. A row of another category
  /// gets no card in this department.
  /// </summary>
  private static readonly BuildingDefinition.Category[] Shelves =
    [BuildingWestern, BuildingAmusement, BuildingChinatown, BuildingFuturistic, BestOf, DecorationDefault];

  private readonly List<CityShopItem> m_ShopItemsView = [];
  /// <summary>
  /// One card for each definition, made when it is first drawn and then reused, so its click
  /// handlers are added only once.
  /// </summary>
  private readonly Dictionary<BuildingDefinition, CityShopItem> m_CachcedCityShopItemsView = [];

  /// <summary>The shelves of each department, each in the order of the levels that open its buildings.</summary>
  private readonly OrderedDictionary<string, List<BuildingDefinition>[]> m_Definitions = [];
  /// <summary>
  /// The strip's X by department, not by tab: tabs of one department share it. A department not yet
  /// left has no entry and starts at 0.
  /// </summary>
  private readonly Dictionary<string, float> m_lastPosition = [];
  /// <summary>
  /// Null until the first shelf is drawn, which makes the first OpenCategory draw even when tab 0
  /// is asked for.
  /// </summary>
  private string? m_BaseCategory;
  private int m_Category;

  /// <summary>Where the first opening leads.</summary>
  private string? m_CheapestBuilding;
  private string? _selectBuildingDefinition;
  private bool _showTutorialArrow, _unlockTutorialController;

  public SceneObject Panel, MenuParent, _ScrollContainer;

  /// <summary>Frames the strip while it shows buildings.</summary>
  public SceneObject Border;
  public CityShopItem _PrefabItem;
  public ScrollView _ScrollRect;
  public Button CloseButton;
  public TextHelper SoftCurrencyText, ExtraCurrency1Text;

  /// <summary>The second kind of gems; its row is shown only to one who has some.</summary>
  public TextHelper ExtraCurrency2Text;

  public static CityShopPopUpView Instance { get; private set; }

  /// <param name="selectBuildingDefinition">Leads to this building.</param>
  /// <param name="unlockTutorialController">The tutorial may go on when the shop is closed.</param>
  public void SetParams(string? selectBuildingDefinition, bool showTutorialArrow = false, bool unlockTutorialController = false) {
    (_selectBuildingDefinition, _showTutorialArrow, _unlockTutorialController) =
      (selectBuildingDefinition, showTutorialArrow, unlockTutorialController);
    SoftCurrencyText.SetNumber(ProfileHelper.GetSoftCurrency());
    ExtraCurrency1Text.SetNumber((long)ProfileHelper.GetCurrencyById(CurrencyID.EXTRA_CURRENCY_1, spent: false));
    ExtraCurrency2Text.SetNumber((long)ProfileHelper.GetCurrencyById(CurrencyID.EXTRA_CURRENCY_2, spent: false));
    // Reads the number that the line before has just set, so it has to come after it.
    ExtraCurrency2Text.Object.Parent!.Active = ExtraCurrency2Text._currentNumber > 0;
    // The right side is read before either field is written, so the cheapest building is handed
    // over once and then forgotten. A later call with null finds null here, and the shop opens
    // where the player left it.
    if (selectBuildingDefinition == null) (_selectBuildingDefinition, m_CheapestBuilding) = (m_CheapestBuilding, null);
    OpenCategory(m_BaseCategory, m_Category, _selectBuildingDefinition);
  }

  /// <summary>The menu's button and row of tabs that are named after it lead there.</summary>
  public void AddDepartment(string name, params IEnumerable<IEnumerable<BuildingDefinition>> shelves) =>
    m_Definitions[name] = [.. shelves.Select(shelf => shelf.OrderBy(row => row._UnlockOnPlayerLevel).ToList())];

  /// <param name="buildingDefinitionId">Opens the tab that holds it instead, and scrolls to it.</param>
  public void OpenCategory(string? category, int subCategory, string? buildingDefinitionId) {
    (category, subCategory) = FindShelf(buildingDefinitionId) ?? (string.IsNullOrEmpty(category) ? BUILDING : category, subCategory);
    // The same shelf is not dealt again; its cards are only redrawn below, because the balance or
    // the building that gets the arrow may have changed.
    if ((category, subCategory) != (m_BaseCategory, m_Category)) {
      SoundModelNew.Instance.Play(AudioConstants.Click_sound);
      var shelves = m_Definitions[category];
      // Saved before the next line reads it. A change of tab inside one department therefore reads
      // back the X it has just stored, and the strip stays where it was.
      if (m_BaseCategory != null) m_lastPosition[m_BaseCategory] = _ScrollRect.Content.At.X;
      _ScrollRect.Content.At = _ScrollRect.Content.At with { X = m_lastPosition.GetValueOrDefault(category) };
      (m_BaseCategory, m_Category) = (category, subCategory < shelves.Length ? subCategory : 0);
      // Needs the new X already in place, since the delays of the cards are counted from it.
      DrawDefinitions(shelves[m_Category]);
      SelectButton();
    }
    foreach (var item in m_ShopItemsView) RedrawItem(item);
    var sought = m_ShopItemsView.Find(item => item._BuildingDefinitionId == buildingDefinitionId);
    // A strip that is still gliding would otherwise drift away from the position set next.
    _ScrollRect.StopMovement();
    // The sought card goes to the left edge: card 7 stands at 7 * 146 = 1022, so X becomes -1022
    // before Inside adjusts it. This has to follow DrawDefinitions, which sets the size of the
    // content.
    _ScrollRect.Content.At =
      _ScrollRect.Inside(_ScrollRect.Content.At with { X = sought == null ? _ScrollRect.Content.At.X : -sought.Object.At.X });
  }

  public override void SetSampleParams() {
    CityBuilderScreenView.LoadForSample();
    SetParams(null);
  }

  public override void FadeIn() => PopupEntrance.DropIn(Panel, "shop_open");

  public override void FadeOut() {
    base.FadeOut();
    // Only an opening that asked for it releases the tutorial, and the flag is cleared so that it
    // does so once.
    if (_unlockTutorialController) TutorialController.IsRunning = false;
    _unlockTutorialController = false;
  }

  public void CloseButtonClick() => ButtonClick.Close(this);

  protected override void OnCreate() {
    base.OnCreate();
    Instance = this;
    var rows = BuildingFactory.GetDefinitions<BuildingDefinition>().FindAll(row => row._ShowInShop);
    AddDepartment(BUILDING, Shelves.Select(shelf => rows.Where(row => row._Category == shelf)));
    // Null when no building is on sale; the first opening then shows the first tab.
    m_CheapestBuilding = rows.Where(row => !row.IsDecoration && CityHelper.IsOnSale(row)).MinBy(row => row.NewPrice)?._BuildingDefinitionId;
    CloseButton.Click.Add(CloseButtonClick);
    _ScrollRect.Step = ITEM_SIZE_WIDTH;
    foreach (var entry in MenuParent.Children) {
      string department = DepartmentOf(entry);
      // m_Category is read at the click, not here, so a change of department keeps the tab's
      // index. OpenCategory falls back to 0 if the new department has fewer shelves.
      if (entry.Get<MenuButton>() is { } top) top._Button.Click.Add(() => OpenCategory(department, m_Category, null));
      foreach (var (index, tab) in TabsOf(entry)) tab._Button.Click.Add(() => OpenCategory(department, index, null));
    }
  }

  private void DrawDefinitions(List<BuildingDefinition> defs) {
    foreach (var item in m_ShopItemsView) item.Object.Active = false;
    m_ShopItemsView.Clear();
    foreach (var (index, row) in defs.Index()) {
      if (!m_CachcedCityShopItemsView.TryGetValue(row, out var item)) m_CachcedCityShopItemsView[row] = item = CreateItem(row);
      m_ShopItemsView.Add(item);
      // A cached card may still be moving from its last deal, and the old tweens would fight with
      // the new ones.
      Tweens.Kill(item.Object);
      (item.Object.At, item.Object.Active, item.Object.Opacity) = (new(index * ITEM_SIZE_WIDTH, CardY), true, 0);
      // The cards that are in sight are dealt one after the other.
      double wait = Math.Clamp(index + _ScrollRect.Content.At.X / ITEM_SIZE_WIDTH, 0, 6) * .035;
      // With the strip at X = -292, two cards are out of sight: card 2 starts at once, card 5
      // after 3 * .035 = .105 seconds, and card 8 or any later one after .21.
      item.Object.MoveYFrom(CardY - 24, .25).Ease(Eases.OutBack).Delay(wait);
      item.Object.FadeTo(1, .12).Delay(wait);
    }
    _ScrollRect.Content.Size = new(ITEM_SIZE_WIDTH * defs.Count, StripHeight);
  }

  /// <summary>
  /// The first department and shelf that hold the building win. Null for an unknown one, and the
  /// caller then keeps the category it was given.
  /// </summary>
  private (string, int)? FindShelf(string? buildingDefinitionId) {
    foreach (var (department, shelves) in m_Definitions)
      foreach (var (index, shelf) in shelves.Index())
        if (shelf.Exists(row => row._BuildingDefinitionId == buildingDefinitionId)) return (department, index);
    return null;
  }

  /// <summary>
  /// Entries of the menu come in two kinds: one with a MenuButton is a department's button and
  /// stays visible, one without is a row of tabs, shown only for the open department and only if
  /// there is a choice of shelves.
  /// </summary>
  private void SelectButton() {
    Border.Active = m_BaseCategory == BUILDING;
    foreach (var entry in MenuParent.Children) {
      string department = DepartmentOf(entry);
      var shelves = m_Definitions.GetValueOrDefault(department, []);
      if (entry.Get<MenuButton>() is { } top) {
        top.SetInteractable(shelves.Length > 0);
        top.SetSelected(department == m_BaseCategory);
      } else entry.Active = department == m_BaseCategory && shelves.Length > 1;
      foreach (var (index, tab) in TabsOf(entry)) {
        tab.SetInteractable(index < shelves.Length && shelves[index].Count > 1);
        tab.SetSelected(index == m_Category);
      }
    }
  }

  /// <summary>
  /// SUBMENU has to go first because it contains MENU: "submenuBuildings" would otherwise become
  /// "subBuildings" and match no department.
  /// </summary>
  private static string DepartmentOf(SceneObject entry) => entry.Name.Replace(SUBMENU, "").Replace(MENU, "");

  /// <summary>
  /// A tab's index is its place among the children of its row, and each child must carry a
  /// MenuButton.
  /// </summary>
  private static IEnumerable<(int, MenuButton)> TabsOf(SceneObject entry) =>
    entry.Name.Contains(SUBMENU) ? entry.Children.Select(tab => tab.Get<MenuButton>()!).Index() : [];

  private void RedrawItem(CityShopItem item) => item.Redraw(_showTutorialArrow && item._BuildingDefinitionId == _selectBuildingDefinition);

  private CityShopItem CreateItem(BuildingDefinition row) {
    var item = Layouts.Copy(_PrefabItem, _ScrollContainer);
    item.SetDefinition(row);
    item._BuyButton.CLICK.Add(() => {
      var city = CityBuilderGameLogic.Instance;
      // The purchase is tried only if there was no ruin to show. When both return false the shop
      // stays open.
      if (city.TryToShowRuin(row._BuildingDefinitionId) || city.TryToBuyBuilding(row._BuildingDefinitionId)) CloseButtonClick();
    });
    item._NeedLevelButton.CLICK.Add(() => NeedLevelClick(row._UnlockOnPlayerLevel));
    return item;
  }

  private void NeedLevelClick(int level) {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<NeedLevelPopupView>(view => view.SetParams(level));
  }
}
