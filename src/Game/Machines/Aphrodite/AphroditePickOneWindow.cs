using Morvane.Game.Effects;

namespace Morvane.Game.Machines.Aphrodite;

/// <summary>The player picks the look of his wilds. Whichever it is, it shows the spins that were drawn; a second press goes on.</summary>
public sealed class AphroditePickOneWindow : Component {
  /// <summary>What was picked is seen alone before the others show what they had.</summary>
  private const double OthersAfter = .7;

  public Image Backdrop;
  public SceneObject Panel;
  public List<SpinSelector> Choices = [];

  private List<int> numberOfSpins = [];
  private int spinsIndex;
  private bool isSelected;

  public Picture SelectedWildSprite { get; private set; }
  public bool CanContinue { get; private set; }

  /// <summary>There are no more choices than numbers to show.</summary>
  public void Init(int spinsIndex, List<int> numberOfSpins) {
    (this.spinsIndex, this.numberOfSpins) = (spinsIndex, [.. numberOfSpins]);
    isSelected = CanContinue = false;
    foreach (var (place, choice) in Choices.Index()) choice.Cover(isOffered: place < numberOfSpins.Count);
  }

  public void Show() {
    ScreenHolder.Instance.Afterimage.Leave();
    Backdrop.Picture = PopupBackdrop.Blurred();
    Object.Active = true;
    PopupEntrance.ScaleIn(Panel);
  }

  public void Hide() {
    ScreenHolder.Instance.Afterimage.Leave();
    (Object.Active, Backdrop.Picture) = (false, null);
  }

  public void Select(SpinSelector selectedSelector) {
    ButtonClick.Report(this);
    if (isSelected) {
      CanContinue = true;
      return;
    }
    SoundModelNew.Instance.Play("goddess_pick");
    selectedSelector.Pick(numberOfSpins[spinsIndex]);
    numberOfSpins.RemoveAt(spinsIndex);
    Randomizer.ShuffleList(numberOfSpins);
    foreach (var (choice, spins) in Choices.Where(choice => choice != selectedSelector).Zip(numberOfSpins))
      choice.PassOver(spins, OthersAfter);
    (SelectedWildSprite, isSelected) = (selectedSelector.WildSprite, true);
  }

  protected override void OnCreate() {
    foreach (var choice in Choices) choice.SelectButton.Click.Add(() => Select(choice));
  }
}

/// <summary>One of the wilds to pick from.</summary>
public sealed class SpinSelector : Component {
  private const float PassedOver = .75f, Swelling = 1.5f;

  public Picture WildSprite;
  public Button SelectButton;
  public SceneObject SpinsInfoPanel;
  public Label DisplaySpinsText;

  /// <summary>Lights the picked one and tells that it wants a second press.</summary>
  public SceneObject Picked;

  public void Cover(bool isOffered) {
    Tweens.Kill(Object);
    (Object.Active, Object.LocalScale) = (isOffered, Vector3.One);
    (SelectButton.Interactable, SelectButton.IsMain, DisplaySpinsText.Text) = (true, false, "? FREE SPINS");
    SpinsInfoPanel.LocalScale = Vector3.One;
    Lingering.Switch(Picked, on: false);
  }

  public void Pick(int spins) {
    SelectButton.IsMain = true;
    Lingering.Switch(Picked, on: true);
    Reveal(spins);
  }

  public void PassOver(int spins, double revealAfter) {
    SelectButton.Interactable = false;
    Object.ScaleTo(PassedOver, seconds: .3);
    Tweens.Pause(revealAfter, Object).OnComplete(() => Reveal(spins));
  }

  private void Reveal(int spins) {
    DisplaySpinsText.Text = $"{spins} FREE SPINS";
    SpinsInfoPanel.LocalScale = Vector3.One;
    SpinsInfoPanel.ScaleFrom(Swelling, seconds: .25).Ease(Eases.OutBack).For(Object);
  }
}
