using Morvane.Game.Effects;

namespace Morvane.Game.Machines.Aphrodite;

/// <summary>The player picks the look of his wilds. Whichever it is, it shows the spins that were drawn; a second press goes on.</summary>
public sealed class AphroditePickOneWindow : Component {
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
    Backdrop.Picture = PopupBackdrop.Blurred();
    Object.Active = true;
    PopupEntrance.ScaleIn(Panel);
  }

  public void Hide() => (Object.Active, Backdrop.Picture) = (false, null);

  public void Select(SpinSelector selectedSelector) {
    ButtonClick.Report(this);
    if (isSelected) {
      CanContinue = true;
      return;
    }
    SoundModelNew.Instance.Play("goddess_pick");
    selectedSelector.Reveal(numberOfSpins[spinsIndex], isPicked: true);
    numberOfSpins.RemoveAt(spinsIndex);
    Randomizer.ShuffleList(numberOfSpins);
    foreach (var (choice, spins) in Choices.Where(choice => choice != selectedSelector).Zip(numberOfSpins))
      choice.Reveal(spins, isPicked: false);
    (SelectedWildSprite, isSelected) = (selectedSelector.WildSprite, true);
  }

  protected override void OnCreate() {
    foreach (var choice in Choices) choice.SelectButton.Click.Add(() => Select(choice));
  }
}

/// <summary>One of the wilds to pick from.</summary>
public sealed class SpinSelector : Component {
  private const float PassedOver = .75f;

  public Picture WildSprite;
  public Button SelectButton;
  public SceneObject SpinsInfoPanel;
  public Label DisplaySpinsText;

  /// <summary>Lights the picked one and tells that it wants a second press.</summary>
  public SceneObject Picked;

  public void Cover(bool isOffered) {
    Tweens.Kill(Object);
    (Object.Active, Object.LocalScale) = (isOffered, Vector3.One);
    (SelectButton.Interactable, SelectButton.IsMain) = (true, false);
    Lingering.Switch(SpinsInfoPanel, on: false);
    Lingering.Switch(Picked, on: false);
  }

  public void Reveal(int spins, bool isPicked) {
    DisplaySpinsText.Text = $"{spins} FREE SPINS";
    SelectButton.Interactable = SelectButton.IsMain = isPicked;
    Lingering.Switch(SpinsInfoPanel, on: true);
    Lingering.Switch(Picked, isPicked);
    if (!isPicked) Object.ScaleTo(PassedOver, seconds: .3);
  }
}
