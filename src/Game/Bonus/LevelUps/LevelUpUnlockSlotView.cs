using Morvane.Engine.Content;
using Morvane.Engine.Graphics;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Popups;
using Morvane.Game.App.Profile;
using Morvane.Game.Data;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Screens.Lines;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Bonus.LevelUps;

/// <summary>Shows the machines that a new level has opened, and the way there.</summary>
[ScreenViewPath("LevelUpUnlockSlotPopup")]
public sealed class LevelUpUnlockSlotView : ScreenView {
  private const float TallestIcon = 240;
  private const double AutoCloseSeconds = 8;

  private readonly List<Image> m_Pool = [];
  private IReadOnlyList<SlotsDefinition> m_Definitions = [];

  public SceneObject Panel;
  public Button CloseButton, TryItButton;
  public AlignFormater _AlignFormater;
  public Image PrefabImage;

  public void SetParams(IReadOnlyList<SlotsDefinition> definitions) {
    m_Definitions = definitions;
    while (m_Pool.Count < definitions.Count) m_Pool.Add(Layouts.Copy(PrefabImage, _AlignFormater.Object));
    for (int i = 0; i < m_Pool.Count; i++) {
      m_Pool[i].Object.Active = i < definitions.Count;
      if (i < definitions.Count) Show(m_Pool[i], Pictures.Get(definitions[i]._SpriteUnlockedIconUrl));
    }
    _AlignFormater.AutoSelect();
    _AlignFormater.RefreshPosition();
  }

  public override void SetSampleParams() => SetParams([SlotsFactory.GetDefinition(SlotsFactory.SlotDefBooks)!]);

  public override void Init() {
    base.Init();
    if (MasterEngine.Ins != null && MasterEngine.Ins.IsAutoSpin) After(AutoCloseSeconds, CloseButtonClick);
  }

  public override void FadeIn() => PopupEntrance.DropIn(Panel, "unlock");

  public override bool CanClose() => false;

  public override void NavigationBackClicked() => CloseButtonClick();

  protected override void OnCreate() {
    CloseButton.Click.Add(CloseButtonClick);
    TryItButton.Click.Add(PlayGameButtonClick);
  }

  private static void Show(Image icon, Picture picture) {
    icon.Picture = picture;
    icon.SetNativeSize();
    float scale = Math.Min(1, TallestIcon / picture.Size.Y);
    icon.Object.LocalScale = new(scale, scale, 1);
  }

  private void CloseButtonClick() => ButtonClick.Close(this);

  /// <summary>A single machine opens at once; among several the player chooses in the lobby.</summary>
  private void PlayGameButtonClick() {
    ButtonClick.Report(this);
    if (m_Definitions.Count == 1) Open(m_Definitions[0]);
    else ScreenHolder.Instance.GoTo<MainMenuScreenView>();
    AnalyticsWrapper.TrackSpinEnd("unlock_new_slot");
  }

  private static void Open(SlotsDefinition machine) {
    if (machine.LevelPrefabId == "SizzlingJackpotNew")
      ProfileHelper.ChooseNextBet(AllDefinitions.Economy.GetBetsConfigList(machine.SlotId)[0].MaxBet);
    LevelScreenView.OpenSlot(machine.SlotId);
  }
}
