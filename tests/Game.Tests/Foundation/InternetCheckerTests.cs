/*
 * Checks how InternetChecker learns whether there is a connection and what time it is, from web
 * sites or from the clock of the PC. A small server on the loopback address answers by the path
 * asked for and notes it in _asked; the signals of the checker go to _heard. Open starts a world
 * at a chosen clock time with a new checker, so opening twice over one data folder plays two
 * starts of the game.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Time;
using static Morvane.Tests.Game.Fixtures.Frames;

namespace Morvane.Tests.Game.Foundation;

public sealed class InternetCheckerTests : IDisposable {
  private static readonly DateTime Start = new(2026, 3, 1, 12, 0, 0, DateTimeKind.Utc);

  private readonly DataFolder _data = new();
  private readonly TcpListener _server = new(IPAddress.Loopback, 0);
  private readonly List<string> _asked = [], _heard = [];
  private string _date = "Sun, 01 Mar 2026 09:30:00 GMT";

  public InternetCheckerTests() {
    _server.Start();
    // Not awaited: it serves beside the test until Dispose or the test stops the listener, which
    // makes the pending accept throw and ends the loop.
    _ = Serve();
  }

  public void Dispose() {
    _server.Stop();
    World.Stop();
    _data.Dispose();
  }

  private async Task Serve() {
    try {
      while (true) _ = Answer(await _server.AcceptTcpClientAsync().ConfigureAwait(false));
    } catch (Exception error) when (error is SocketException or ObjectDisposedException) { }
  }

  /// <summary>The path of a request says how it is answered.</summary>
  private async Task Answer(TcpClient client) {
    var stream = client.GetStream();
    if (await new StreamReader(stream).ReadLineAsync().ConfigureAwait(false) is not { } request) return;   // who asked has given up
    string path = request.Split(' ')[1];
    // Requests are answered side by side, so the list is locked while it grows.
    lock (_asked) _asked.Add(path);
    string? answer = path switch {
      "/good" => $"200 OK\r\nDATE: {_date}",
      "/missing" => $"404 Not Found\r\nDate: {_date}",
      "/lying" => "200 OK\r\nDate: Sun, 01 Mar 2026 09:30:00 +0200",
      "/mute" => "200 OK",
      _ => null,
    };
    if (answer is null) return;   // slow: the connection stays open and nothing comes
    await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {answer}\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"))
      .ConfigureAwait(false);
    client.Dispose();
  }

  /// <summary>
  /// A path with a leading slash goes to the local server; other text is passed on as it is, to try
  /// malformed addresses. Without a time-out given, a slow PC can't make a site fail.
  /// </summary>
  private TimeSites Sites(string[] paths, TimeSpan? timeOut = null) =>
    new([.. paths.Select(path => path[0] == '/' ? $"http://{_server.LocalEndpoint}{path}" : path)], timeOut ?? Timeout.InfiniteTimeSpan);

  private InternetChecker Open(ITimeSource? source = null, double secondsLater = 0) {
    World.Start(Start.AddSeconds(secondsLater));
    var checker = new SceneObject("Internet").Add<InternetChecker>();
    checker.Source = source ?? OutsideServices.GetTime();
    checker.SignalStatusChanged.Add(online => _heard.Add(online ? "online" : "offline"));
    checker.SignalRefreshServerTime.Add(() => _heard.Add("time"));
    return checker;
  }

  [Fact]
  public void Sites_that_fail_or_lie_give_way_to_the_next() {
    var checker = Open(Sites(["no.scheme", "ftp://wrong", "http://", "/missing", "/lying", "/mute", "/good", "/never"]));
    World.Update();
    Assert.True(checker.FirstCheckingInProgress);
    Wait(.1);
    Assert.False(checker.FirstCheckingInProgress);
    Assert.True(checker.IsInternetAvailable);
    Assert.Equal(new DateTime(2026, 3, 1, 9, 30, 0), checker.ServerTimeUtc);
    Assert.Equal(DateTimeKind.Utc, checker.ServerTimeUtc.Kind);
    // The three malformed addresses reach no server. An error status, a date that isn't in GMT and
    // a missing date each pass the question on, and nothing is asked after the first good answer.
    Assert.Equal(["/missing", "/lying", "/mute", "/good"], _asked);
    Assert.Equal(["time", "online"], _heard);
  }

  [Fact]
  public void So_does_one_that_never_answers() {
    // On a busy PC the good one may miss its time too: then it is asked again, with more of it.
    var timeOuts = Enumerable.Range(0, 10).Select(doublings => TimeSpan.FromSeconds(.25 * (1 << doublings)));
    // The worlds are tried lazily with time-outs of .25, .5 and so on up to 128 seconds, and the
    // search ends at the first that succeeds.
    Assert.Contains(timeOuts, timeOut => {
      var checker = Open(Sites(["/slow", "/good"], timeOut));
      Wait(.1);
      return checker.IsInternetAvailable;
    });
  }

  [Fact]
  public void Going_offline_is_told_once_and_keeps_the_time() {
    var checker = Open(Sites(["/good"]));
    Wait(10.1);
    // The check is repeated after 10 seconds. The time is told again, the status only when it
    // changes.
    Assert.Equal(["time", "online", "time"], _heard);
    _server.Stop();
    Wait(20);
    Assert.Equal(["time", "online", "time", "offline"], _heard);
    Assert.Equal(new DateTime(2026, 3, 1, 9, 30, 0), checker.ServerTimeUtc);
  }

  [Fact]
  public void Without_sites_the_clock_of_the_PC_is_read_at_the_start_alone() {
    var checker = Open();
    Wait(1);
    Assert.Equal(["time", "online"], _heard);
    Clock.SetUtc(Start.AddDays(2));
    Wait(20);
    // 21 seconds have passed, but the time moves only with a check, the last one at 20. The two
    // days set on the clock count for nothing.
    Assert.Equal(20, (checker.ServerTimeUtc - Start).TotalSeconds, .1);
  }

  [Theory]
  [InlineData(-300, 20)]
  [InlineData(300, 300)]
  public void A_clock_set_between_two_starts_never_goes_back(double secondsLater, double expectedSeconds) {
    Open();
    Wait(20.1);
    _data.Restart();
    var checker = Open(secondsLater: secondsLater);
    Wait(.1);
    // The first run reached 20 seconds. A clock set back holds the time there, while one set ahead
    // is followed to 300.
    Assert.Equal(expectedSeconds, (checker.ServerTimeUtc - Start).TotalSeconds, .1);
  }

  [Fact]
  public void After_one_start_with_a_wrong_date_time_passes_as_it_should() {
    const double day = 86_400, year = 365 * day;
    double[] starts = [0, -20 * year, day / 2, year, day, 3 * day, 30 * day, 31 * day - year, 33 * day - year];
    // A clock ahead of the known time is taken as it is: half a day after the start at -20 years,
    // then a year. A clock behind it adds only what passed since the previous start: day 1 adds
    // nothing, day 3 adds 2 and day 30 adds 27. The next step back adds nothing again, and the
    // last start adds 2.
    double[] expected = [0, 0, day / 2, year, year, year + 2 * day, year + 29 * day, year + 29 * day, year + 31 * day];
    Assert.Equal(expected, starts.Select(secondsLater => {
      _data.Restart();
      var checker = Open(secondsLater: secondsLater);
      Wait(.1);
      return Math.Round((checker.ServerTimeUtc - Start).TotalSeconds);
    }));
  }
}
