using Morvane.Game.Effects;
using Morvane.Game.Effects.Particles;

namespace Morvane.Game.Tournaments.Table;

/// <summary>
/// What makes the table a race: wins fly into the player's row, he hears each rival whom he passes, and who passes him, and the lead is
/// cheered.
/// </summary>
public sealed class RaceShow : Component {
  /// <summary>How long the climb past all rivals takes.</summary>
  public const double ClimbSeconds = .9;

  private const float PopSeconds = .3f, FlightSeconds = .5f, Arc = 70, LastScale = .45f, CheerSeconds = 2.6f;

  /// <summary>The coins of the win have the table to cross.</summary>
  private const double AfterCoins = .9;
  private const double PassedSeconds = 1.5, PassedPause = 5;
  private const int MostTicks = 14, WatchedPlaces = 10;

  /// <summary>The points of a win, which start where this stands.</summary>
  public SceneObject Flyer;
  public Label FlyerText;
  public ParticleEmitter Trail, Impact;

  /// <summary>Tells what it takes to pass the next one.</summary>
  public Label Chase;

  /// <summary>The moment of taking the lead, and all the time of holding it.</summary>
  public SceneObject Cheer, Leading;

  private Vector2 _start;
  private double _passedAt = double.NegativeInfinity;

  /// <summary>Points that are still on their way arrive at once.</summary>
  public void Land() => Tweens.Kill(Flyer, complete: true);

  /// <param name="goal">The player's row, wherever it is by now.</param>
  public void FlyPoints(long points, Func<SceneObject> goal, Action onArrived) {
    var flight = Tweens.Value(-PopSeconds / FlightSeconds, 1, PopSeconds + FlightSeconds, Move).Ease(Eases.Linear);
    Tweens.Sequence().InsertCallback(AfterCoins, Start).Insert(AfterCoins, flight).For(Flyer).OnComplete(() => {
      Flyer.Active = false;
      Trail.Stop();
      Impact.Object.At = Flyer.At;
      Impact.Play();
      SoundModelNew.Instance.Play("league_score");
      onArrived();
    });

    void Start() {
      (FlyerText.Text, Flyer.At, Flyer.Active) = ($"+{points:#,0}", _start, true);
      SoundModelNew.Instance.Play("league_points");
      Trail.Play();
    }

    // Below 0 it pops up where it is.
    void Move(float time) {
      float way = Eases.InQuad(Math.Max(time, 0));
      Vector3 row = goal().Position;
      Flyer.At = Vector2.Lerp(_start, Flyer.Parent!.ToLocal(new(row.X, row.Y)), way) + new Vector2(0, Arc * MathF.Sin(way * MathF.PI));
      Flyer.LocalScale = new(new(time < 0 ? Eases.OutBack(1 + time * FlightSeconds / PopSeconds) : float.Lerp(1, LastScale, way)), 1);
      Trail.Origin = Flyer.At;
    }
  }

  /// <param name="before">The place that was last shown; below 0 none was.</param>
  public void ShowPlace(List<Standing> standings, int place, int before) {
    long own = standings[place].Points;
    if (Clock.Now >= _passedAt + PassedSeconds) Chase.Text = own == 0 ? "WIN TO SCORE POINTS"
      : place == 0 ? "YOU ARE IN THE LEAD!" : $"+{standings[place - 1].Points - own + 1:#,0} FOR PLACE {place}";
    Lingering.Switch(Leading, place == 0 && own > 0);
    if (before < 0 || place >= before) return;
    SoundModelNew.Instance.Play(place == 0 ? "league_lead" : "league_overtake");
    TickPast(before - place);
    if (place > 0) return;
    Lingering.Switch(Cheer, on: true);
    Tweens.Kill(this);
    Tweens.Pause(CheerSeconds, this).OnComplete(() => Lingering.Switch(Cheer, on: false));
  }

  /// <param name="place">The player's, now.</param>
  /// <param name="rivalRow">Null when it isn't in the window.</param>
  public void ShowPassed(int place, Standing rival, PlayerDataItemScript? rivalRow, PlayerDataItemScript ownRow) {
    if (place > WatchedPlaces || Clock.Now < _passedAt + PassedPause) return;
    _passedAt = Clock.Now;
    Chase.Text = $"{rival.ShownName.ToUpperInvariant()} PASSED YOU";
    SoundModelNew.Instance.Play("league_passed");
    if (rivalRow != null) rivalRow.LightUp();
    ownRow.Shake();
  }

  protected override void OnCreate() => _start = Flyer.At;

  /// <summary>A tick for each rival, as the climb slows down.</summary>
  private void TickPast(int rivals) {
    int ticks = Math.Min(rivals, MostTicks);
    for (int tick = 1; tick <= ticks; tick++)
      Tweens.Pause(ClimbSeconds * (1 - Math.Sqrt(1 - (double)tick / ticks)), Chase)
        .OnComplete(() => SoundModelNew.Instance.Play("count_tick"));
  }
}
