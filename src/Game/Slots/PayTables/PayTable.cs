using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.PayTables;

/// <summary>One machine's paytable. Amounts, free spins and lines come from what the machine really plays by.</summary>
public class PayTable : Component {
  /// <summary>The first serves every machine that none of them names.</summary>
  public List<PayTableSkin> Skins = [];

  /// <summary>The folder of the symbols' pictures.</summary>
  public string Art = "";
  public WidenedFrame Frame;
  public Image Wall;
  public List<Image> Cards = [], BestCards = [];
  public Label ShownBetText, RuleText;

  /// <summary>What the symbols pay, and the lines. A machine that has more to tell than fits above these tells it on a second page, first.</summary>
  public SceneObject Page1, LinesPage;
  public SceneObject? Page2;
  public SceneObject SpecialPanel;
  public Button OpenPage1Button, OpenLinesButton;
  public Button? OpenPage2Button;

  private bool _isFilled;

  public virtual void Init(SlotsDefinition machine) {
    if (Skins.Find(skin => skin.Machine == machine._SlotId) is { } own) Wear(own);
    if (!_isFilled) Fill(machine);
    long bet = Bet(machine);
    ShownBetText.Text = $"AT BET {StringHelper.FormatCurrency(bet, prefix: false)}";
    foreach (var cell in Object.AllInChildren<PayTableWinText>(inactive: true))
      if (cell.Multiple > 0) cell.SetValues(bet, cell.Multiple);
  }

  public void Page1Click() => Turn(Page1);

  public void Page2Click() => Turn(Page2!);

  public void LinesClick() => Turn(LinesPage);

  protected override void OnCreate() {
    Wear(Skins[0]);
    OpenOn(OpenPage1Button, Page1Click, nameof(Page1Click));
    OpenOn(OpenLinesButton, LinesClick, nameof(LinesClick));
    if (OpenPage2Button != null) OpenOn(OpenPage2Button, Page2Click, nameof(Page2Click));

    void OpenOn(Button button, Action open, string name) {
      button.Click.Add(open);
      button.Click.Add(() => ButtonClick.Report(this, name));
    }
  }

  /// <summary>The one that the open machine shows; otherwise the highest that the player's level allows.</summary>
  protected static long Bet(SlotsDefinition machine) {
    var open = LevelScreenView.Instance.CurrentLevelEngine;
    return open != null ? open.ShownBet : ProfileHelper.GetMaxBetByPlayerLevel(ProfileHelper.GetPlayerLevel(), machine._SlotId);
  }

  private void Fill(SlotsDefinition machine) {
    _isFilled = true;
    Turn(Page2 != null ? Page2 : Page1);
    var data = MachineRules.PlayableData(machine.SlotDataLevelPrefabId);
    var lines = LineDefinitions.GetLineDefinition(data.SlotStettings.LineDefinition, data.SlotStettings.Size.x);
    foreach (var card in Object.AllInChildren<PayTableCard>(inactive: true)) card.Init(data, Art);
    LinesPage.Get<PayLineSheet>()!.Init(data, lines);
    // With more reels the cards tell how many, and some symbols already pay for two.
    string matching = data.SlotStettings.Size.x == 3 ? "3 matching symbols" : "Matching symbols";
    RuleText.Text = $"{lines.Count} lines. {matching}\nwin on a line, from the left.";
  }

  private void Turn(SceneObject page) {
    Open(Page1, OpenPage1Button);
    if (Page2 != null) Open(Page2, OpenPage2Button!);
    Open(LinesPage, OpenLinesButton);
    SpecialPanel.Active = page != Page2;

    void Open(SceneObject other, Button button) => (other.Active, button.Interactable) = (other == page, other != page);
  }

  private void Wear(PayTableSkin skin) {
    (Frame.Whole, Wall.Picture) = (skin.Frame, skin.Reel);
    foreach (var card in Cards) card.Color = skin.Cards;
    foreach (var card in BestCards) card.Color = skin.BestCards;
  }
}
