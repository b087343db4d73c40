using Morvane.Game.Foundation.Screens;
using Morvane.Game.Outside.Ads;
using Morvane.Game.Services.Ads;
using Morvane.Tests.Game.App;
using Morvane.Tests.Game.Foundation;

namespace Morvane.Tests.Game.Services;

/// <summary>Who watches to the end is paid once; everybody gets an answer.</summary>
public sealed class AdsServiceTests : IDisposable {
  private readonly DataFolder _data = new();
  private readonly List<string> _answers = [];

  public void Dispose() => _data.Dispose();

  private void Watch() =>
    AdsService.Instance.ShowRewardedAdOrInterstitial(() => _answers.Add("reward"), () => _answers.Add("fail"), () => _answers.Add("closed"));

  [Fact]
  public void The_house_advertisement_pays_at_its_end_and_never_earlier() {
    using var game = new StartedGame(_data.Path).ToMenu();
    Watch();
    Watch();
    Assert.Equal(["fail"], _answers);
    game.RunUntil(() => _answers.Count == 2);
    game.Run(8);
    Assert.Equal(["fail", "reward"], _answers);

    Watch();
    game.Run(3);
    ScreenHolder.Instance.CloseAllPopups();
    game.Run(8);
    Assert.Equal(["fail", "reward", "closed"], _answers);
    Assert.Empty(game.Reports);
  }

  private sealed class Confused : IAdRewardedVideo {
    public bool IsReady() => true;

    public void Show(Action onReward, Action onFail, Action onClosedEarly) => Task.Run(() => {
      onReward();
      onReward();
      onClosedEarly();
    }).Wait();
  }

  [Fact]
  public void A_confused_network_pays_once_too() {
    using var game = new StartedGame(_data.Path, new() { Ads = new Confused() }).ToMenu();
    Watch();
    Assert.Empty(_answers);
    game.Run(1);
    Assert.Equal(["reward"], _answers);
  }
}
