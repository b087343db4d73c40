/*
 * Ties the saved building records to their views, controllers, markers and cards. OnCreate has to
 * run before anything else, because it sets Instance and makes the m_BuildingOperations that Load
 * and the trading methods work through. From then on OnFrame updates the controllers and the
 * markers, then decides which card belongs to the chosen building. The view mode is kept by the
 * scene alone, and a preview hides the card as well as showing the accept panel.
 */
using Morvane.Game.City.Buildings;
using Morvane.Game.City.Cards;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Controllers;
using Morvane.Game.City.Markers;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Streets;
using Morvane.Game.Foundation.Screens.Canvas;

namespace Morvane.Game.City;

/// <summary>Runs the city while it is shown: its buildings' views, their controllers and markers, and the card of the chosen one.</summary>
public sealed partial class CityBuilderGameLogic : Component {
  private const float Rise = 30, LeftMargin = 5, RightMargin = 1;
  private const double RiseSeconds = 3, FadeSeconds = 2;

  /// <summary>
  /// One slot for each InfoboxType, indexed by the enum's number, so its values must run from 0
  /// without gaps. A slot stays null until InfoBoxOf first needs it.
  /// </summary>
  private readonly AInfoBoxBuilding?[] m_InicializedInfoboxes = new AInfoBoxBuilding?[Enum.GetValues<BuildingDefinition.InfoboxType>().Length];
  private AInfoBoxBuilding? m_CurrentInfoBox;

  /// <summary>
  /// OnCreate reads this and AcceptBuilding, so both must be set before it runs.
  /// </summary>
  public CityBuilderScene CityBuilderScene;
  public AcceptBuilding AcceptBuilding;

  public static CityBuilderGameLogic Instance { get; private set; }

  /// <summary>The city will be ready to collect at another time than was thought.</summary>
  public Signal SIGNAL_TIME_INFLUENCE { get; } = new();

  public BuildingOperations m_BuildingOperations { get; private set; }

  private static BuildingDefinitionManazer Controllers => BuildingDefinitionManazer.Instance;
  private static BuildingNotificationManazer Markers => BuildingNotificationManazer.Instance;
  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  /// <summary>
  /// The factory gets the storage first and the views are built before the controllers load by id;
  /// recommendations come last, once every building is in.
  /// </summary>
  public void Load(CityBuilderStorageVO storage) {
    BuildingFactory.SetStorage(storage);
    m_BuildingOperations.LoadView(storage.BuildingVOs);
    foreach (var building in storage.BuildingVOs) Controllers.Load(building.UniqId);
    RefreshRecomendations();
  }

  /// <summary>
  /// The scene must switch first, since IsPreviewMode in the last line reads the mode back from it.
  /// </summary>
  public void ViewMode(CityBuilderScene.ViewModeType mode) {
    CityBuilderScene.ViewMode(mode);
    Controllers.ViewMode(mode != CityBuilderScene.ViewModeType.NORMAL);
    Markers.ViewMode(mode != CityBuilderScene.ViewModeType.NORMAL);
    AcceptBuilding.Object.Active = IsPreviewMode();
  }

  public bool IsPreviewMode() => CityBuilderScene.GetViewMode() == CityBuilderScene.ViewModeType.PREVIEW_BUILDING;

  public void ClearView() {
    // Forgotten here, so that a later DropPreview won't try to sell a building whose view is gone.
    _previewed = null;
    m_BuildingOperations.ClearView();
    Controllers.ClearView();
    Markers.ClearView();
  }

  /// <summary>Writes into the records where the buildings stand.</summary>
  public void UpdateView() {
    // Saves only where StorePlace returns true.
    foreach (var building in CityBuilderScene._Building)
      if (building.StorePlace()) Profile.Save(byPlayer: true);
  }

  /// <summary>Points out anew what the player can pay.</summary>
  public void RefreshRecomendations() => Markers.GetManazer<NotificationRecomendUpgrade>()!.RefreshRecomendUpgrade();

  /// <summary>Lets an amount rise from a point of the world and fade.</summary>
  public void AnimateCurrencyInfo(long amount, int currencyId, Vector3 position) {
    var text = Layouts.Create(BuildingFactory.PrefabBuildingCurrencyText);
    Float(text, position, fadeAfter: 1.1);
    text.Get<CurrencyText>()!.SetCurrency(amount, currencyId);
  }

  /// <param name="color">0xRRGGBBAA.</param>
  public void AnimateConsoleText(string text, Vector3 position, float size, uint? color = null) {
    var line = Layouts.Create(BuildingFactory.PrefabBuildingConsoleteText);
    var label = line.Get<Label>()!;
    (label.Text, label.FontSize) = (text, size);
    if (color is { } rgba) label.Color = Color.FromRgba(rgba);
    Float(line, position, fadeAfter: 1);
  }

  protected override void OnCreate() {
    Instance = this;
    m_BuildingOperations = new(CityBuilderScene);
    Controllers.SetReferencies(m_BuildingOperations, this);
    Controllers.SIGNAL_TIME_INFLUENCE.Add(SIGNAL_TIME_INFLUENCE.Dispatch);
    BuildingNotificationManazer.Init(m_BuildingOperations);
    AcceptBuilding._AcceptNewBuilding.Click.Add(AcceptClick);
    AcceptBuilding._CancelNewBuilding.Click.Add(CancelPreview);
    CityBuilderScene.UNSELECTED.Add(UpdateView);
  }

  /// <summary>Nearly every house has this card: it is made under the cover, not in the frame of the first press.</summary>
  protected override void OnFirstFrame() => InfoBoxOf(BuildingDefinition.InfoboxType.CLASSIC).Object.Active = false;

  protected override void OnFrame() {
    Controllers.Update();
    Markers.Update();
    var chosen = CityBuilderScene.CurrentSelected();
    var box = chosen == null || CityBuilderScene.IsMoving() || IsPreviewMode() ? null : InfoBoxOf(chosen);
    // Buildings of the same type share one card, so moving the choice between them hides nothing:
    // the card is only placed and filled anew.
    if (box != m_CurrentInfoBox && m_CurrentInfoBox != null) m_CurrentInfoBox.Object.Active = false;
    m_CurrentInfoBox = box;
    if (box == null) return;
    PlaceBeside(box, chosen!);
    box.Object.Active = true;
    box.SetInfo(chosen!._UniqId);
  }

  private AInfoBoxBuilding InfoBoxOf(Building building) => InfoBoxOf(BuildingFactory.DefinitionOf(building._BuildingVo)._InfoboxType);

  private AInfoBoxBuilding InfoBoxOf(BuildingDefinition.InfoboxType type) {
    // The ref makes the assignment below land in the array, so each card is created once.
    ref var box = ref m_InicializedInfoboxes[(int)type];
    if (box == null) box = BuildingFactory.CreateInfoBox(type, Object);
    return box;
  }

  /// <summary>At the left of the screen, unless it would cover the building there.</summary>
  private void PlaceBeside(AInfoBoxBuilding box, Building building) {
    const float edge = CanvasScalerCustom.DEFAULT_WIDTH / 2;
    // X counts from the middle of the screen. Were the default width 1000 and the card 200 wide, a
    // building whose left side lies at -350 is under 200 - 500 = -300, so the card goes right, to
    // 500 - 200 - 1 = 299; otherwise to 5 - 500 = -495.
    float left = Object.ToLocal(building.Object.ToWorldPoint(new(-building.Width() / 2, 0))).X;
    float width = box.GetWidth() / Object.StretchHere.X;
    box.Object.At = box.Object.At with { X = left < width - edge ? edge - width - RightMargin : LeftMargin - edge };
  }

  private void Float(SceneObject text, Vector3 position, double fadeAfter) {
    CityBuilderScene.AddGraphicsGuiLayer(text);
    text.Position = position;
    // Divided by the scene's scale, so zooming the city doesn't change the text's size.
    text.LocalScale /= CityBuilderScene.GetScale();
    text.ScaleFrom(0, .35).Ease(Eases.OutBack);
    text.MoveYTo(text.At.Y + Rise, RiseSeconds);
    // The fade's end destroys the text, so it mustn't come before the rise's: a delay of 1 gives 1
    // + 2 = 3 seconds, just the length of the rise, and a shorter one would cut it off.
    text.FadeTo(0, FadeSeconds).Delay(fadeAfter).OnComplete(() => {
      CityBuilderScene.RemoveGraphicsGuiLayer(text);
      text.Destroy();
    });
  }
}
