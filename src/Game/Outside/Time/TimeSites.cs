using System.Globalization;

namespace Morvane.Game.Outside.Time;

/// <summary>Reads the time from the answers of public sites, which are tried in their order.</summary>
public sealed class TimeSites(IReadOnlyList<string> sites, TimeSpan timeOut) : ITimeSource {
  private readonly HttpClient _client = new() { Timeout = timeOut };

  public Task<DateTime?> Ask() => Background.Run(AskAll, "time");

  private DateTime? AskAll() {
    foreach (string site in sites)
      if (Ask(site) is { } time) return time;
    return null;
  }

  private DateTime? Ask(string site) {
    try {
      using var request = new HttpRequestMessage(HttpMethod.Head, site);
      using var response = _client.Send(request, HttpCompletionOption.ResponseHeadersRead);
      if ((int)response.StatusCode >= 400 || !response.Headers.NonValidated.TryGetValues("Date", out var date)) return null;
      return DateTime.TryParseExact(
        date.ToString(), "ddd, dd MMM yyyy HH:mm:ss 'GMT'", CultureInfo.InvariantCulture,
        DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out DateTime time) ? time : null;
    } catch (Exception error) when (error is HttpRequestException or OperationCanceledException or IOException
      or UriFormatException or InvalidOperationException or NotSupportedException) {
      return null;
    }
  }
}
