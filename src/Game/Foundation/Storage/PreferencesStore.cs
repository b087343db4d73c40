using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Morvane.Engine;

namespace Morvane.Game.Foundation.Storage;

/// <summary>Records as texts under keys, each with a checksum beside it. A spare copy stands in for what was damaged or lost.</summary>
public sealed class PreferencesStore {
  private const string DamagedMark = " (damaged)", SumMark = " (sum)";

  private readonly string _path;
  private readonly TextDatabase _database;
  private readonly Dictionary<string, string> _texts;

  /// <exception cref="StartException">The database can't be used.</exception>
  public PreferencesStore(string path) {
    _path = path;
    _database = new(path);
    _texts = _database.Open();
    if (_texts.Count == 0) Restore();
    foreach (string key in KeysOf(_texts))
      if (!IsSound(_texts, key)) PutAside(key, new InvalidDataException("it isn't what was written"));
  }

  private string CopyPath => Path.ChangeExtension(_path, ".copy.json");

  public string? Get(string key) => _texts.GetValueOrDefault(key);

  public void Set(string key, string text) => Change((key, text), (key + SumMark, SumOf(text)));

  public void Delete(string key) => Change((key, null), (key + SumMark, null));

  /// <summary>Forgets everything, the spare copy too.</summary>
  public void DeleteAll() {
    DiskWriter.Post(CopyPath, () => File.Delete(CopyPath));
    Change([.. _texts.Keys.Select(key => (key, (string?)null))]);
  }

  public void WhenWritten(Action then) => DiskWriter.WhenWritten(_path, then);

  /// <summary>Keeps a text that is of no use under another key, reports it, and puts the spare one in its place if that is another.</summary>
  public void PutAside(string key, Exception reason) {
    Faults.Report(reason, $"the record {key} is damaged and was put aside");
    string? damaged = Get(key);
    if (damaged is not null) Change((key + DamagedMark, damaged));
    if (GetSpare(key) is { } spare && (spare != damaged || !IsSound(_texts, key))) Set(key, spare);
    else Delete(key);
  }

  /// <summary>Makes the present records the spare copy. Call it only when they have proved good.</summary>
  public void KeepCopy() {
    string copy = RecordJson.Write(_texts);
    DiskWriter.PostOnce(() => SafeFile.Write(CopyPath, copy));
  }

  /// <summary>What the spare copy holds under a key, if that is sound.</summary>
  private string? GetSpare(string key) => ReadCopy() is var copy && IsSound(copy, key) ? copy[key] : null;

  private void Restore() {
    var copy = ReadCopy();
    foreach (string key in KeysOf(copy))
      if (IsSound(copy, key)) Set(key, copy[key]);
    if (_texts.Count > 0) Faults.Report(new InvalidDataException("the spare copy took its place"), $"{_path} held nothing");
  }

  private void Change(params (string Key, string? Text)[] changes) {
    foreach (var (key, text) in changes) {
      if (text is null) _texts.Remove(key);
      else _texts[key] = text;
    }
    _database.Change(changes);
  }

  private Dictionary<string, string> ReadCopy() {
    try {
      return File.Exists(CopyPath) ? RecordJson.Read<Dictionary<string, string>>(File.ReadAllText(CopyPath)) ?? [] : [];
    } catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException) {
      Faults.Report(error, CopyPath);
      return [];
    }
  }

  /// <summary>Also of records of which only the checksum is left.</summary>
  private static string[] KeysOf(Dictionary<string, string> texts) =>
    [.. texts.Keys.Where(key => !key.EndsWith(DamagedMark)).Select(key => key.EndsWith(SumMark) ? key[..^SumMark.Length] : key).Distinct()];

  // Earlier versions wrote no checksum.
  private static bool IsSound(Dictionary<string, string> texts, string key) =>
    texts.GetValueOrDefault(key) is { } text && (!texts.TryGetValue(key + SumMark, out string? sum) || sum == SumOf(text));

  private static string SumOf(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)), 0, 8);
}
