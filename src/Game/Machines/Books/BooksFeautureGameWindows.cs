/*
 * Drives three windows of one component, shown one at a time. Each Show method goes through Open,
 * which puts up the backdrop, hides the claim button, slides the window in and returns a sequence
 * to which the caller adds its own steps. The button appears at the time given to Open, and its
 * click goes through Claim, which hides the windows and then calls that window's completion
 * callback. OnCreate prepares this by keeping the backdrop's colour and attaching the clicks.
 */
using System.Runtime.CompilerServices;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Machines.Books;

/// <summary>
/// What the free spins tell the player: which symbol the book has chosen, that there are more spins, what all of them won. Each window
/// stands before a blurred picture of the machine, and its button comes only when there was time to see it.
/// </summary>
public sealed class BooksFeautureGameWindows : Component {
  private const float Above = 800;
  private const double SlideSeconds = .4, ButtonSeconds = .3, DarkenSeconds = .3;
  private const double FirstSymbol = .5, NextSymbol = .2, ChosenSeconds = .8;
  private const double MoreSpinsSeconds = 1.2;
  private const double CountStart = .5, CountSeconds = 1, FinalWinSeconds = 2;

  public Image? Background;
  public SceneObject KnihyWindow, MoreSpinsWindows, FinalWinWindow;
  public Button ClaimKnihaButton, ClaimSpinButton, ClaimWinButton;

  /// <summary>The symbol to which the book is open.</summary>
  public Image KnihyWindowImage;

  /// <summary>Appears with the chosen symbol.</summary>
  public SceneObject Chosen;

  public TextHelper WinCreditText;

  public Action? OnBooksWindowComplete, OnMoreSpinsWindowComplete, OnFinalWinWindowComplete, OnVylosujSymbolTick;

  private MasterEngine? engine;
  /// <summary>
  /// Read from Background once in OnCreate, because RenderBackground overwrites that colour on its
  /// way from white to this one.
  /// </summary>
  private Color shade;

  /// <summary>A window waits for the player.</summary>
  public bool IsOpen { get; private set; }

  /// <summary>Leafs through all symbols of the machine and stops at the one that was chosen.</summary>
  public void ShowKnihyWindow(int symbolType, List<Symbol> allSymbols, MasterEngine engine) {
    this.engine = engine;
    // FindAll returns a new list, so the shuffle leaves the caller's allSymbols as it was. The
    // chosen symbol is taken out and added last, so the leafing ends on it whatever the shuffle
    // gives.
    var symbols = allSymbols.FindAll(symbol => symbol.Type != symbolType);
    Randomizer.ShuffleList(symbols);
    symbols.Add(allSymbols.Find(symbol => symbol.Type == symbolType)!);
    KnihyWindowImage.Picture = null;
    KnihyWindowImage.Enabled = Chosen.Active = false;
    // With nine symbols the last picture comes at .5 + .2 * 8 = 2.1 seconds, together with
    // ShowChosen, whose growth ends at 2.9; the button follows at .5 + .2 * 9 + .8 = 3.1.
    var course = Open(KnihyWindow, ClaimKnihaButton, FirstSymbol + NextSymbol * symbols.Count + ChosenSeconds);
    for (int i = 0; i < symbols.Count; i++) {
      var symbol = symbols[i];
      course.InsertCallback(FirstSymbol + NextSymbol * i, () => VylosujSymbol(symbol));
    }
    course.InsertCallback(FirstSymbol + NextSymbol * (symbols.Count - 1), ShowChosen);
  }

  public void ShowMoreSpinsWindow() => Open(MoreSpinsWindows, ClaimSpinButton, MoreSpinsSeconds);

  public void ShowFinalWinWindow(long winCredit) {
    WinCreditText.SetText("");
    // The count runs from .5 to 1.5 seconds, so the full amount stands for half a second before
    // the button comes at 2.
    Open(FinalWinWindow, ClaimWinButton, FinalWinSeconds).InsertCallback(CountStart, () => SetFinalWinCredit(winCredit));
  }

  protected override void OnCreate() {
    if (Background != null) shade = Background.Color;
    HideAll();
    Object.Active = false;
    ClaimKnihaButton.Click.Add(OnClaimKnihaClick);
    ClaimSpinButton.Click.Add(OnClaimSpinClick);
    ClaimWinButton.Click.Add(OnClaimWinClick);
  }

  private Sequence Open(SceneObject window, Button claim, double buttonAfter) {
    ScreenHolder.Instance.Afterimage.Leave();
    IsOpen = true;
    RenderBackground();
    Object.Active = true;
    foreach (var each in new[] { KnihyWindow, MoreSpinsWindows, FinalWinWindow }) each.Active = each == window;
    claim.Interactable = claim.Object.Active = false;
    var course = Tweens.Sequence();
    course.Named(MasterEngine.TweensId);
    window.At = new(0, 0);
    return course.Insert(at: 0, window.MoveYFrom(Above, SlideSeconds)).InsertCallback(buttonAfter, () => ShowButton(claim));
  }

  private void RenderBackground() {
    if (Background == null) return;
    var background = Background;
    background.Picture = PopupBackdrop.Blurred();
    background.Object.Active = true;
    Tweens.Value(0, 1, DarkenSeconds, share => background.Color = Color.Lerp(Color.White, shade, share), Object).Named(MasterEngine.TweensId);
  }

  private void VylosujSymbol(Symbol symbol) {
    KnihyWindowImage.Picture = engine!.CylinderPrefab.GetDefaultSprite(symbol.Type);
    KnihyWindowImage.Enabled = true;
    // Stopping a growth halfway would leave the picture small, so the scale is set back to full
    // before the next growth starts from .75.
    Tweens.Kill(KnihyWindowImage.Object);
    KnihyWindowImage.Object.LocalScale = Vector3.One;
    KnihyWindowImage.Object.ScaleFrom(.75f, NextSymbol * .8).Ease(Eases.OutBack).Named(MasterEngine.TweensId);
    OnVylosujSymbolTick?.Invoke();
  }

  private void ShowChosen() {
    Chosen.Active = true;
    // Falls due with the last leafed symbol, so that one's short growth is stopped in favour of
    // the longer elastic one.
    Tweens.Kill(KnihyWindowImage.Object);
    KnihyWindowImage.Object.LocalScale = Vector3.One;
    KnihyWindowImage.Object.ScaleFrom(.3f, ChosenSeconds).Ease(Eases.OutElastic).Named(MasterEngine.TweensId);
  }

  private void SetFinalWinCredit(long winCredit) => WinCreditText.CountUp(winCredit, CountSeconds);

  private static void ShowButton(Button claim) {
    claim.Interactable = claim.Object.Active = true;
    claim.Object.ScaleFrom(0, ButtonSeconds).Ease(Eases.OutBack).Named(MasterEngine.TweensId);
  }

  private void OnClaimKnihaClick() => Claim(OnBooksWindowComplete);

  private void OnClaimSpinClick() => Claim(OnMoreSpinsWindowComplete);

  private void OnClaimWinClick() => Claim(OnFinalWinWindowComplete);

  /// <summary>
  /// The compiler fills in handler with the name of the calling click method, so the report tells
  /// the three buttons apart.
  /// </summary>
  private void Claim(Action? complete, [CallerMemberName] string handler = "") {
    ButtonClick.Report(this, handler);
    ScreenHolder.Instance.Afterimage.Leave();
    // Comes before the callback, so that a window opened by the callback isn't hidden again and
    // IsOpen stays true for it.
    HideAll();
    complete?.Invoke();
  }

  private void HideAll() {
    IsOpen = false;
    KnihyWindow.Active = MoreSpinsWindows.Active = FinalWinWindow.Active = false;
    if (Background == null) return;
    Background.Picture = null;
    Background.Object.Active = false;
  }
}
