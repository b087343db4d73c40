using System.Text.Json;
using Morvane.Engine;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Notifications;

namespace Morvane.Game.Services.Notifications;

/// <summary>Keeps the schedule in a file, and shows in the window what falls due while the game runs.</summary>
public sealed class WindowNotificationProvider() : StandIn("Notifications"), INotificationProvider {
  private const string m_ChannelId = "Default_Notifications";

  /// <summary>The city, the wheel and the events each count on from a round number of their own.</summary>
  private const int IdsOfAKind = 100_000;

  private readonly string _path = Path.Combine(Application.DataFolder, "notifications.json");
  private Schedule _schedule = new();

  public static string EnsureSomeText(string? source, string fallback) => string.IsNullOrEmpty(source) ? fallback : source;

  public void Initialize() {
    CallBackManager.Instance.AddUpdate(ShowWhatIsDue, 1);
    Do(() => {
      _schedule = Read();
      Keep();
    });
  }

  public void DeInitialize() => CallBackManager.Instance.RemoveUpdate(ShowWhatIsDue);

  public void Cancel(int id) => Do(() => {
    if (_schedule.Waiting.RemoveAll(waiting => waiting.Id == id) > 0) Keep();
  });

  public void CancelAll() => Do(() => {
    _schedule.Waiting.Clear();
    Keep();
  });

  public void SendNotification(int id, string title, string text, DateTime showTime) => Do(() => {
    LogFile.Append("notifications.log", $"#### SendNotification, id: {id}, title: {title}, text: {text}, time: {showTime:s}");
    // What has fallen due is news, and no new plan takes its place.
    _schedule.Waiting.RemoveAll(waiting => waiting.Id == id && !IsDue(waiting));
    _schedule.Waiting.Add(new() { Id = id, Title = title, Text = EnsureSomeText(text, "Let's play!"), Utc = new(showTime.ToUniversalTime()) });
    Keep();
  });

  private static bool IsDue(Entry entry) => entry.Utc.DateTime <= Clock.Utc;

  private void ShowWhatIsDue() {
    if (ScreenHolder.Instance.IsHeld || !_schedule.Waiting.Exists(IsDue)) return;
    // Of what fell due while the game was closed or the PC asleep, the latest of each kind is still news.
    var news = _schedule.Waiting.Where(IsDue).GroupBy(entry => entry.Id / IdsOfAKind).Select(kind => kind.MaxBy(entry => entry.Utc.DateTime)!);
    foreach (Entry due in news.OrderBy(entry => entry.Utc.DateTime)) Notices.Instance.Show(due.Title, due.Text);
    _schedule.Waiting.RemoveAll(IsDue);
    Keep();
  }

  private Schedule Read() {
    try {
      return RecordJson.Read<Schedule>(TalksNonsense ? "?" : File.Exists(_path) ? File.ReadAllText(_path) : "{}") ?? new();
    } catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException) {
      Faults.Report(error, _path);
      return new();
    }
  }

  private void Keep() {
    var kept = new Schedule { Waiting = [.. _schedule.Waiting] };
    DiskWriter.PostOnce(() => SafeFile.Write(_path, RecordJson.Write(kept)));
  }

  private sealed class Schedule {
    public string Channel = m_ChannelId, Name = "Default Notifications", Description = "Slots Notifications";
    public List<Entry> Waiting = [];
  }

  private sealed class Entry {
    public int Id;
    public string Title = "", Text = "";
    public SerializableDateTime Utc;
  }
}
