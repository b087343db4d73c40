/*
 * Plays the box in three clips: closed, jumping and opening. SetParams puts everything back to the
 * shut state, since a run leaves the guests shrunk and hidden. One press on OpenBoxButton then
 * plans the whole show ahead through After: a FlyIn for each guest, a Take when it lands, and Open
 * at the end. The counter climbs by equal shares of Prize, and CollectButton closes the popup.
 */
using Morvane.Game.Data.Machines;
using Morvane.Game.Effects.Moves;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Hud;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Machines.Angel;

/// <summary>The mystic box: his eight symbols fly into it one by one, each with its share of what all his bets have saved; then it opens.</summary>
[ScreenViewPath("AngelMysticBoxPopup"), Alone(Machine = SlotsFactory.SlotDefAngelNew)]
public sealed class AngelMysticBoxView : PrizePopupView {
  private const double FirstPause = .45, LastPause = .2, FlightSeconds = .32, ShareSeconds = .2;
  private const float Swallowed = .25f;
  /// <summary>
  /// Places of the clips in AnimationBasic; they have to keep this order.
  /// </summary>
  private const int Closed = 0, Jumping = 1, Opening = 2;

  public SceneObject Panel;
  /// <summary>What circles the box while it is shut.</summary>
  public SceneObject PointsMove;
  public Button OpenBoxButton, CollectButton;
  /// <summary>The symbols that float round the box.</summary>
  public List<SinMove> Guests = [];
  public SceneObject Box, Amount;
  /// <summary>Its opening brings out the button.</summary>
  public AnimationBasic AnimationBasic;
  public TextHelper _TextHelper;

  public void SetParams(Due addCurrency) {
    Award(addCurrency);
    AnimationBasic.PlayOnIndex(Closed, force: true);
    _TextHelper.SetNumber(0);
    Amount.Active = CollectButton.Object.Active = false;
    // Undoes what FlyIn did to each guest: it stopped its floating, shrank it to a quarter and hid
    // it.
    foreach (var guest in Guests) (guest.Enabled, guest.Object.Active, guest.Object.LocalScale) = (true, true, Vector3.One);
    OpenBoxButton.Object.Active = PointsMove.Active = true;
  }

  public override void SetSampleParams() => SetParams(Ledger.Owe(100 * MasterEngine.Ins.Bet));

  public override void FadeIn() {
    SoundModelNew.Instance.Play(AngelSounds.BoxMusic);
    Tweens.Kill(Panel);
    Panel.At = Vector2.Zero;
    Panel.MoveYFrom(-250, .4).Ease(Eases.OutBack).Delay(.1);
  }

  /// <summary>
  /// Back does nothing here, so it can't cut the show short.
  /// </summary>
  public override void NavigationBackClicked() { }

  protected override void OnCreate() {
    OpenBoxButton.Click.Add(OpenBoxClick);
    CollectButton.Click.Add(CollectClick);
    _TextHelper.SetPrefix("$");
  }

  private void OpenBoxClick() {
    // Hidden before the planning, so that a second press can't plan the show twice.
    OpenBoxButton.Object.Active = PointsMove.Active = false;
    ButtonClick.Report(this);
    double at = 0;
    for (int taken = 0; taken < Guests.Count; taken++) {
      // A copy for each turn: the lambdas run later, when taken itself has already reached
      // Guests.Count, one past the last guest.
      int guest = taken;
      After(at, () => FlyIn(Guests[guest]));
      After(at + FlightSeconds, () => Take(guest + 1));
      // The pauses shrink, so the guests come faster and faster. With eight they go from .45 down
      // to about .23; LastPause itself isn't reached, as taken stops at 7.
      at += double.Lerp(FirstPause, LastPause, (double)taken / Guests.Count);
    }
    // The pause after the last guest is already in the sum, so the box opens that much after the
    // last Take: with eight, about 3.05 seconds after the press.
    After(at + FlightSeconds, Open);
  }

  private void FlyIn(SinMove guest) {
    // Its own floating stops first, so that it doesn't pull against the flight.
    guest.Enabled = false;
    guest.Object.MoveTo(guest.Object.Parent!.ToLocal(Box.ToWorldPoint(Vector2.Zero)), FlightSeconds).Ease(Eases.InQuad);
    guest.Object.ScaleTo(Swallowed, FlightSeconds).Ease(Eases.InQuad).OnComplete(() => guest.Object.Active = false);
  }

  /// <summary>The box jumps at each symbol, and its share is counted.</summary>
  private void Take(int guests) {
    Amount.Active = true;
    AnimationBasic.PlayOnIndex(Jumping, force: true);
    // Needs a sound in Lines for each guest.
    SoundModelNew.Instance.Play(AngelSounds.Lines[guests - 1]);
    // Multiplies before it divides, in decimal, and cuts the fraction: of 1001 with eight guests
    // the third brings the count to 375, and the last to exactly 1001.
    _TextHelper.SetNumberWithAnimation((long)(Prize * (decimal)guests / Guests.Count), ShareSeconds);
  }

  private void Open() {
    SoundModelNew.Instance.Play(AngelSounds.BoxOpens);
    AnimationBasic.PlayOnIndex(Opening, force: true);
  }

  private void CollectClick() => ButtonClick.Close(this);
}
