using System.Buffers.Binary;
using System.Globalization;
using Morvane.Engine;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.App.Profile;

/// <summary>The balance before each spin of a sitting, eight bytes each. It serves statistics only: a file that fails costs just itself.</summary>
public static class UserSpinCreditHistory {
  private const int EntrySize = sizeof(long), BestPacking = 9;
  private const string Separator = "extra_credit", Blank = " ";

  public static bool ENABLE = true;

  /// <summary>False while the last entry is the balance after a spin, which the next spin replaces.</summary>
  private static bool m_AddCreditToHistory = true;

  public static string FILE_PATH_AND_NAME => Path.Combine(LocalStorage.Folder, "playerCreditHistory.dat");

  public static void AddCreditBeforeSpin(long creditHistory) {
    WriteToHistory(creditHistory, updateLastValue: !m_AddCreditToHistory);
    m_AddCreditToHistory = true;
  }

  public static void ActionSpinEnd() {
    if (m_AddCreditToHistory) WriteToHistory(ProfileHelper.GetSoftCurrency(), updateLastValue: false);
    m_AddCreditToHistory = false;
  }

  public static void WriteToHistory(long creditHistory, bool updateLastValue) => Change(path => {
    Directory.CreateDirectory(Path.GetDirectoryName(path)!);
    using var file = File.OpenWrite(path);
    // The rest of an entry that was cut would shift all that follow.
    long whole = file.Length / EntrySize;
    file.Position = Math.Max(updateLastValue ? whole - 1 : whole, 0) * EntrySize;
    Span<byte> entry = stackalloc byte[EntrySize];
    BinaryPrimitives.WriteInt64LittleEndian(entry, creditHistory);
    file.Write(entry);
  });

  public static void Clear() => Change(File.Delete);

  public static HistoryCreditInfo LoadCreditHistory() {
    DiskWriter.Flush();
    try {
      if (ENABLE && File.Exists(FILE_PATH_AND_NAME)) {
        byte[] data = File.ReadAllBytes(FILE_PATH_AND_NAME);
        return new(data, ZipHelper.Compress(data, BestPacking), EntriesOf(data));
      }
    } catch (Exception error) when (error is IOException or UnauthorizedAccessException) {
      Faults.Report(error, FILE_PATH_AND_NAME);
    }
    return new([], "", []);
  }

  /// <summary>A history and the coins that came from outside the machines meanwhile, as one short text.</summary>
  public static string Report(HistoryCreditInfo history, List<CreditExtraVo> extras) =>
    ZipHelper.Compress(history.Data, BestPacking) + Separator + ZipHelper.Compress(RecordJson.Write(extras), BestPacking);

  /// <summary>Turns a <see cref="Report"/> into a line a spin: number, level, balance, sum and count of payments and of gifts.</summary>
  public static List<string> GenerateLogFromAnalytics(string input) {
    string[] parts = input.Split(Separator);
    string json = parts is [_, not "" and var packed, ..] ? ZipHelper.UncompressString(packed) : "";
    var extras = (json == "" ? null : RecordJson.Read<List<CreditExtraVo>>(json)) ?? [];
    return [.. EntriesOf(parts[0] == "" ? [] : ZipHelper.UncompressBytes(parts[0])).Select((balance, i) => {
      var paid = extras.FindAll(extra => extra.Index == i + 1 && extra.IsPayment);
      var free = extras.FindAll(extra => extra.Index == i + 1 && !extra.IsPayment);
      string level = free.Concat(paid).FirstOrDefault()?.Level.ToString(CultureInfo.InvariantCulture) ?? Blank;
      return string.Create(CultureInfo.InvariantCulture, $"{i + 1}-{level}-{balance}-{SumAndCount(paid)}-{SumAndCount(free)}");
    })];
  }

  private static string SumAndCount(List<CreditExtraVo> extras) =>
    extras.Count == 0 ? $"{Blank}-{Blank}" : $"{extras.Sum(extra => extra.Credit)}-{extras.Count}";

  private static List<long> EntriesOf(byte[] data) => data.ToListOf((bytes, at) => BinaryPrimitives.ReadInt64LittleEndian(bytes.AsSpan(at)));

  private static void Change(Action<string> change) {
    string path = FILE_PATH_AND_NAME;
    if (ENABLE) DiskWriter.PostOnce(() => change(path));
  }
}

/// <summary>A history as the bytes of its file, as these packed into a text, and as balances.</summary>
public readonly record struct HistoryCreditInfo(byte[] Data, string CompressedData, List<long> CreditHistory);
