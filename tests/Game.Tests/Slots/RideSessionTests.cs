/*
 * Plays one spin, lets a pause pass on the game clock and spins again, to see whether the ride
 * counts a new session or a second spin of the same one.
 */
namespace Morvane.Tests.Game.Slots;

/// <summary>When the ride counts a new session, in the whole game.</summary>
public sealed class RideSessionTests {
  [Theory]
  [InlineData(0, 3590, false)]
  [InlineData(0, 3601, true)]
  [InlineData(0, 1801, false)]
  [InlineData(7200, 1790, false)]
  [InlineData(7200, 1801, true)]
  public void A_pause_ends_the_session_of_the_ride(int age, int pause, bool ends) {
    using var game = new StartedGame().ToMachine();
    PlayerRideVO ride = StartedGame.Profile.PlayerRideVO;
    game.Spin(1);
    Assert.Equal((1, 1, "onboarding"), (ride.Stats.GameSession, ride.SpinIndexReal, ride.ConditionForRTP));
    // With the stamp left alone a pause of 1801 does not end the session, but with it 7200 older
    // the same pause does.
    StartedGame.Profile.TimeManagerState.TimeStamps.Find(stamp => stamp.Id == "timeStampMaxId")!.Stamp -= age;
    TimeManager.Instance.CreateTimeStamp("timeStampMinId");
    Clock.Skip(pause);
    game.Spin(1);
    Assert.Equal(ends ? (2, 1) : (1, 2), (ride.Stats.GameSession, ride.SpinIndexReal));
  }
}
