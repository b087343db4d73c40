using Morvane.Game.Foundation.Storage;
using Morvane.Game.Services.Analytics;
using static Morvane.Game.App.Profile.UserSpinCreditHistory;

namespace Morvane.Tests.Game.App;

public sealed class CreditHistoryTests : IDisposable {
  private readonly PlayerFixture _player = new();

  public void Dispose() => _player.Dispose();

  [Fact]
  public void The_balance_after_a_spin_gives_way_to_that_before_the_next_and_a_report_reads_back() {
    Assert.Equal("", LoadCreditHistory().CompressedData);
    AddCreditBeforeSpin(1000);
    _player.Profile.SoftCurrency = 1050;
    ActionSpinEnd();
    ActionSpinEnd();
    Assert.Equal([1000, 1050], LoadCreditHistory().CreditHistory);
    AddCreditBeforeSpin(1100);
    AddCreditBeforeSpin(1200);

    HistoryCreditInfo history = LoadCreditHistory();
    Assert.Equal(new(10, 0, 0), AnalyticsWrapper.GetStats(history.CreditHistory));
    List<CreditExtraVo> extras = [
      new() { Index = 2, IsPayment = true, Credit = 30, Level = 3 }, new() { Index = 2, IsPayment = true, Credit = 15 },
      new() { Index = 2, Credit = 5, Level = 3.5f },
    ];
    Assert.Equal(["1- -1000- - - - ", "2-3.5-1100-45-2-5-1", "3- -1200- - - - "], GenerateLogFromAnalytics(Report(history, extras)));
  }

  [Fact]
  public void A_file_that_was_cut_or_cannot_be_written_costs_only_itself() {
    AddCreditBeforeSpin(1000);
    DiskWriter.Flush();
    File.AppendAllBytes(FILE_PATH_AND_NAME, [1, 2, 3, 4]);
    Assert.Equal([1000], LoadCreditHistory().CreditHistory);
    AddCreditBeforeSpin(900);
    Assert.Equal([1000, 900], LoadCreditHistory().CreditHistory);

    Clear();
    DiskWriter.Flush();
    Directory.CreateDirectory(FILE_PATH_AND_NAME);
    AddCreditBeforeSpin(800);
    Assert.Empty(LoadCreditHistory().CreditHistory);
    Assert.False(DiskWriter.IsFailing);
  }
}
