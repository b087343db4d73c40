/*
 * Plays out what SizzlingJackpotRules has already decided and written to the player's record.
 * Before the reels turn, SolveCylinderSetup marks the flasks and adds teasers; as the reels stop,
 * a sound tells of each reel that holds a flask. On entering, a coroutine then walks the plan's
 * flasks in order, and stops at each burst until its wheel has closed. A change of bet redraws
 * counters and glasses first, and only then updates the record.
 */
using System.Collections;
using Morvane.Engine.Play;
using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Bonus.JackpotWheels;
using Morvane.Game.Effects;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Engine.Reels;
using Morvane.Game.Slots.Engine.States;
using Morvane.Game.Slots.Engine.Symbols;
using Morvane.Game.Slots.Trials;
using static Morvane.Game.Bonus.Jackpots.JackpotManazer;

namespace Morvane.Game.Machines.SizzlingJackpot;

/// <summary>
/// Shows the three jackpots and their glasses: pours the flasks of a spin in, one by one, and opens the wheel of a glass that bursts.
/// </summary>
public sealed class SizzlingJackpotCollecting : Collecting {
  private const float TeaserAboveChance = .05f;
  private const int MostTeasers = 3;
  private const double NextFlask = .3, FullSeconds = .7, ShakeSeconds = 1, BreakSeconds = 3;

  public JackpotInGameView Jackpots;

  /// <summary>On the lock of each glass, the minor first: the bet that opens it.</summary>
  public List<Label> NeededBets = [];

  /// <summary>Darkens the reels while a glass boils over.</summary>
  public SceneObject Hush;
  public string LandSound = "", BoilSound = "";

  private SizzlingJackpotRules Rules => (SizzlingJackpotRules)engine.Rules;
  private int Tier => Rules.Bets.TierOf(engine.Bet);
  /// <summary>
  /// Null on a spin without flasks, since the rules make a plan only when they find the first one.
  /// </summary>
  private List<FlaskPlan.Flask>? Flasks => (engine.Plan as FlaskPlan)?.Flasks;

  public override void Redraw() => RefreshJackpotContainers();

  /// <summary>Marks the flasks that land, and lets some more rush by.</summary>
  public override CylinderSetup[] SolveCylinderSetup(CylinderSetup[] cylindersSetup) {
    // Without jackpot symbols there is nothing to mark, and Tease would index an empty array.
    if (Rules.Symbols.Length == 0) return cylindersSetup;
    foreach (var reel in cylindersSetup)
      foreach (var item in reel.FinalItems)
        if (Rules.Symbols.Contains(item.ItemType)) item.ModuleType = ModuleType.Collecting;
    if (Randomizer.Value() < TeaserAboveChance) Tease(Randomizer.RandomFromArray(cylindersSetup).LastItem);
    // Draws 1 to 3 tries. A reel without a strip uses up its try, so fewer teasers may appear.
    for (int left = Randomizer.Range(1, MostTeasers + 1); left > 0; left--)
      if (Randomizer.RandomFromArray(cylindersSetup).RotateItems is { Count: > 0 } strip) Tease(Randomizer.RandomFromList(strip));
    return cylindersSetup;
  }

  protected override void OnInit() {
    // The type is the index, so the list needs a label for each of the three jackpots.
    for (int type = TYPE_MINOR; type <= TYPE_GRAND; type++) NeededBets[type].Text = StringHelper.FormatNumberToShortString(Rules.Bets[type]);
    RefreshJackpotView();
    engine.OnBetChanged.Add(RefreshJackpotView);
    engine.OnCylinderStop.Add(OnCylinderStop);
  }

  protected override void OnEnter() => Hold(CollectJackpotSymbols());

  protected override void OnDeinit() {
    engine.OnBetChanged.Remove(RefreshJackpotView);
    engine.OnCylinderStop.Remove(OnCylinderStop);
    for (int type = TYPE_MINOR; type <= TYPE_GRAND; type++) Jackpots[type].Glass.OnDeinit();
    // A show that is cut short hasn't reached its own Continue, and would leave the jackpots
    // paused.
    JackpotManazer.Instance.Continue();
  }

  /// <summary>The next spin bursts this glass (0 is the minor), and its wheel stops on this field.</summary>
  [PlayStep("burst")]
  public static void Burst(int type, int fieldId) {
    // The wish has to stand before the spin is played. The rules lower it to the highest jackpot
    // in play: type 2 at the lowest bet bursts the minor glass.
    AutomaticTest.OpenRules<SizzlingJackpotRules>().Wish = (type, fieldId);
    AutomaticTest.Collect();
  }

  /// <summary>
  /// Picks only among jackpots in play: at tier 1, the minor or the major. A teaser never pours,
  /// because the pouring follows the plan and not the reels.
  /// </summary>
  private void Tease(CylinderItemSetting? item) {
    if (item is not null) (item.ItemType, item.ModuleType) = (Rules.Symbols[Randomizer.Range(TYPE_MINOR, Tier + 1)], ModuleType.Collecting);
  }

  private void OnCylinderStop(bool isLast) {
    // StoppedReels counts from 1 and cells from 0: when the third reel stops, flasks with x = 2
    // are looked for. Several flasks on a reel make one sound.
    if (Flasks?.Exists(flask => flask.Cell.x == engine.StoppedReels - 1) == true) SoundModelNew.Instance.Play(LandSound);
  }

  private void RefreshJackpotView() {
    for (int type = TYPE_MINOR; type <= TYPE_GRAND; type++) {
      Jackpots[type].Counter.SetJackpotId(JackpotBets.IdOf(type), engine.SlotsDefinition._SlotId, Rules.Bets.ShownAt(type, engine.Bet));
      Jackpots[type].Counter.TrySpeedRefresh();
    }
    // Must come before RefreshSpinIndex, which overwrites LastBet: the glasses compare it with the
    // new bet to see whether they should grow.
    RefreshJackpotContainers();
    Rules.RefreshSpinIndex(engine.Bet);
  }

  private void RefreshJackpotContainers() {
    for (int type = TYPE_MINOR; type <= TYPE_GRAND; type++) {
      var glass = Jackpots[type].Glass;
      glass.SetIsGraphicsLocked(type > Tier);
      if (!glass.IsLocked() && Rules.dataSave.LastBet < engine.Bet) glass.AnimateGrowing();
      ShowLevel(type, Rules.GetSaveItem(type).Counter);
    }
  }

  /// <summary>A glass is a third higher with each bet.</summary>
  private void ShowLevel(int type, float level) {
    var pace = GlassPace.Of(type, Tier);
    // The height goes by the higher of type and tier: the minor glass is 1/3 at the lowest bet and
    // full height at tier 2. A locked major is 2/3 at the lowest bet, as it will be when it opens.
    Jackpots[type].Glass.SetSize(level, pace.Capacity, (Math.Max(type, Tier) + 1) / 3f, pace.Scale, animate: true, delay: false);
  }

  private IEnumerator CollectJackpotSymbols() {
    if (Flasks is not { } flasks) yield break;
    foreach (var (index, flask) in flasks.Index()) {
      // Pauses the jackpots of the next burst while the flasks before it still pour. With a burst
      // at index 2, flasks 0, 1 and 2 each pause for it. It is repeated for each flask because
      // ShowJackpot ends by letting the jackpots run on.
      if (flasks.Skip(index).FirstOrDefault(each => each.Wheel is not null) is { } next) JackpotManazer.Instance.Pause(next.Wheel!.Jackpots);
      yield return CollectJackpotSymbol(flask);
      yield return Wait.Seconds(NextFlask);
      if (flask.Wheel is not { } wheel) continue;
      Lingering.Switch(Hush, on: true);
      yield return Wait.Seconds(FullSeconds);
      yield return ShowJackpot(wheel);
    }
  }

  private IEnumerator CollectJackpotSymbol(FlaskPlan.Flask flask) {
    var item = engine.GetValecItemScript(flask.Cell);
    yield return Wait.Seconds(item.Animate(customMultiplier: 0, delay: 0));
    item.StopAnimation();
    // The record is ahead of the show: a glass that is about to burst stands empty in it.
    float level = flask.Wheel is null ? Rules.GetSaveItem(flask.Type).Counter : float.MaxValue;
    // The record already counts the whole spin, so two flasks for one glass that doesn't burst get
    // the same upper level.
    Jackpots[flask.Type].Glass.CollectElementWithAnimation(item.Object.Position, upTo: level);
  }

  private IEnumerator ShowJackpot(JackpotWheelTurn wheel) {
    var glass = Jackpots[wheel.Type].Glass;
    // Fills the glass for show only; the record was emptied when the rules drew the wheel.
    glass._Current = glass._Total;
    glass.RefreshAnim();
    glass.Get<AnimationBasic>()!.PlayOnIndexForce();
    SoundModelNew.Instance.Play(BoilSound);
    yield return Wait.Seconds(ShakeSeconds);
    glass.AnimationBreak();
    // Prepared ahead, so that the popup can load while the glass breaks.
    ScreenHolder.Instance.Prepare(AJackpotPopUpView.Of(wheel.Type));
    yield return Wait.Seconds(BreakSeconds);
    ScreenHolder.Instance.ShowScreen(AJackpotPopUpView.Of(wheel.Type),
      view => ((AJackpotPopUpView)view).SetParams(engine.SpinBet, engine.SlotsDefinition._SlotId, wheel));
    Lingering.Switch(Hush, on: false);
    yield return PopupWait.UntilClosed();
    JackpotManazer.Instance.Continue();
    engine.Audio.SoundtrackMusic.Play();
    // Back to the record: the minor and major glasses restart from 0, while the grand may keep up
    // to one symbol's worth.
    ShowLevel(wheel.Type, Rules.GetSaveItem(wheel.Type).Counter);
  }
}
