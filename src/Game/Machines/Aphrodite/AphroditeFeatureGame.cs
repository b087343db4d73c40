/*
 * Plays free spins whose outcome already lies in the plan; nothing is drawn here. The signal
 * OnCollectingEnd sets canStart, and until then Process leaves at once. The first entry after it
 * runs Begin, which shows the start window and the pick and then starts the spins. Later entries
 * take the next wild count from the plan and make the wilds stay. When the engine has no planned
 * spin left, End counts the wilds, pays the share of the jackpot and puts the machine back as it
 * was.
 */
using System.Collections;
using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Engine.Reels;
using Morvane.Game.Slots.Engine.Symbols;

namespace Morvane.Game.Machines.Aphrodite;

/// <summary>Shows the free spins that <see cref="AphroditeRules"/> have planned: the pick, the wilds that stay, the jackpot.</summary>
public sealed class AphroditeFeatureGame : FeatureGame {
  private const double BeforeWilds = .5, WildAfterWild = .06, BeforeJackpot = .3;

  public JackpotCounterComponent JackpotCounter;
  public Label ReminingSpinstext;
  public SceneObject SpinsInfo;
  public AphroditeStartWindow StartWindow;
  public AphroditePickOneWindow AphroditePickOneWindow;
  public AphroditeJackpotPopup AphroditeJackpotPopup;
  public AphroditeJackpotListInfo JackpotListInfo;

  /// <summary>The goddess gives way to the ladder.</summary>
  public SceneObject AphroditeImage;

  private int ReminingSpinsCount;
  private bool canStart;

  public int CurrentWildCount { get; private set; }
  public AphroditeRules Rules => (AphroditeRules)engine.Rules;
  private AphroditePlan Plan => (AphroditePlan)engine.Plan!;
  private int Wild => Rules.Wild!.Value;

  public long GetJackpotValue() => Plan.JackpotValue;

  /// <summary>
  /// Goes by the spins the engine still has, not by the number shown. IsActive keeps the time
  /// before the start, when none are planned either, from passing for the end.
  /// </summary>
  public bool IsFinished() => IsActive && !engine.HasPlannedSpin;

  public override CylinderSetup[] SolveCylinderSetups(CylinderSetup[] cylindersSetup) {
    // Nothing is collected during the free spins, so no symbol that comes to rest may wear a
    // wreath.
    foreach (var reel in cylindersSetup)
      foreach (var item in reel.FinalItems) item.ModuleType = ModuleType.Non;
    return cylindersSetup;
  }

  public override void CountDown() {
    ReminingSpinstext.Text = $"{--ReminingSpinsCount}";
    if (ReminingSpinsCount == 0) SoundModelNew.Instance.Play(AudioConstants.Last_spin);
  }

  protected override void OnInit() {
    engine.OnCollectingEnd.Add(CollectingFinishedCallback);
    JackpotCounter.SetJackpotId(JackpotManazer.JackpotAphrodite, engine.SlotsDefinition._SlotId, Rules.MaxBet);
    JackpotCounter.TrySpeedRefresh();
  }

  protected override void OnEnter() => Hold(Process());

  protected override void OnDeinit() {
    // The rules paused the jackpot counters when they took the jackpot. If the machine is left
    // before End, this sets them going again.
    JackpotManazer.Instance.Continue();
    if (AphroditeJackpotPopup != null) AphroditeJackpotPopup.Object.Destroy();
    if (StartWindow != null) StartWindow.Object.Destroy();
  }

  private void CollectingFinishedCallback() => canStart = true;

  private IEnumerator Process() {
    if (!canStart) yield break;
    if (IsActive) CountSpin();
    else yield return Begin();
    if (IsFinished()) yield return End();
  }

  private IEnumerator Begin() {
    yield return StartWindow.Show();
    engine.RefreshTimeScale(isFastMode: false);   // a press may have come between the two windows
    var numberOfSpins = Rules.GetAllSpinsMerged();
    // Passes the place of the drawn number, so that whichever wild is picked reveals it. With 8,
    // 10 and 12 spins to be won and 10 drawn, that is 1.
    AphroditePickOneWindow.Init(numberOfSpins.IndexOf(Plan.SpinsCount), numberOfSpins);
    AphroditePickOneWindow.Show();
    yield return Wait.Until(() => AphroditePickOneWindow.CanContinue);
    AphroditePickOneWindow.Hide();
    (ReminingSpinsCount, CurrentWildCount) = (Plan.SpinsCount, 0);
    DressWilds(AphroditePickOneWindow.SelectedWildSprite);
    // Reads the picked picture and CurrentWildCount, so it has to follow the pick and the reset of
    // the count.
    JackpotListInfo.Init(this);
    ReminingSpinstext.Text = $"{ReminingSpinsCount}";
    ShowLadder(shown: true);
    StartFeatureSpins(countLines: false);
  }

  private void CountSpin() {
    int before = CurrentWildCount;
    // PlaceWilds queued one count with each spin, and this takes one for each spin played. They
    // are running totals: 5 after 3 means that two wilds have come.
    CurrentWildCount = Plan.WildCounts.Dequeue();
    EnableStaticItemsIfPossible();
    if (CurrentWildCount > before) SoundModelNew.Instance.Play("goddess_stays");
    JackpotListInfo.Refresh();
  }

  private void EnableStaticItemsIfPossible() {
    foreach (var reel in engine.Cylinders) reel.Stick(Wild);
  }

  private IEnumerator End() {
    yield return Wait.Seconds(BeforeWilds);
    yield return CountWilds();
    yield return AphroditeJackpotPopup.Pay(Plan.Jackpot!);
    JackpotManazer.Instance.Continue();
    // Without this the next ordinary spin would begin the free spins again; now it takes a new
    // signal from the collecting.
    canStart = false;
    ShowLadder(shown: false);
    EndFeatureSpins();
    // Undoes the player's pick, so that ordinary spins show the machine's own wild.
    DressWilds(engine.CylinderPrefab.GetDefaultSprite(Wild)!);
  }

  /// <summary>The wilds light up one after the other, then the step of the ladder that they have reached.</summary>
  private IEnumerator CountWilds() {
    foreach (var wild in engine.StayingSymbols) {
      wild.Animate(customMultiplier: 0, delay: 0);
      SoundModelNew.Instance.Play("goddess_stays");
      yield return Wait.Seconds(WildAfterWild);
    }
    yield return JackpotListInfo.FlashReached();
    yield return Wait.Seconds(BeforeJackpot);
  }

  private void ShowLadder(bool shown) {
    JackpotListInfo.Object.Active = SpinsInfo.Active = shown;
    AphroditeImage.Active = !shown;
  }

  /// <summary>The wilds that come from now on look like this.</summary>
  private void DressWilds(Picture picture) {
    var graphics = new SymbolGraphics { Type = Wild, Sprite = picture };
    Pictures.Load([graphics.RollingSprite.Name]);
    // The staying items are dressed along with the turning ones, or a wild would change its look
    // when it stays. ConvertAll builds a new list, so one that several items share is not altered.
    foreach (var item in engine.Cylinders.SelectMany(reel => reel.CylinderItems.Concat(reel.StaticItems)))
      item.DefaultImages = item.DefaultImages.ConvertAll(each => each.Type == Wild ? graphics : each);
  }
}
