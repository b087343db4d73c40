using System.Runtime.CompilerServices;
using Morvane.Game.Data;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Shop.Products;
using Morvane.Game.Shop.Store;

namespace Morvane.Tests.Game.Shop;

/// <summary>Kills the game again and again while the player buys, and counts what he has.</summary>
public sealed class KilledShopTests {
  private const string Folder = "MORVANE_TEST_BUY_IN";
  private const long Pack = 2_500_000;

  /// <summary>Buys until it is killed. It tells what it has after the start, and then how many purchases are on the disk for sure.</summary>
  [ModuleInitializer]
  internal static void BuyWhenAsked() {
    if (ChildProcess.FolderFor(Folder) is not { } folder) return;
    var game = new StartedGame(folder);
    game.ToStore();
    List<BoughtGameProductVO> bought = StartedGame.Profile.ProductsOwnedList;
    Console.WriteLine($"{bought.Count} {bought.DistinctBy(product => product.Token).Count()} {ProfileHelper.GetSoftCurrency()}");

    var random = new Random();
    int paid = bought.Count;
    while (true) {
      ScreenHolder.Instance.CloseAllPopups();
      HouseStore.Delay = random.Next(2) * .05;
      PurchaseScript.Instance.BuyProductById("SHOP_ITEM_1", null);
      Shopper.Window.BuyButton.Press();
      paid++;
      if (random.Next(2) == 0) {
        DiskWriter.Flush();
        Console.WriteLine(paid);
      }
      game.RunUntil(() => PurchaseScript.Instance.LastGameProduct == null);
      for (int frame = random.Next(3); frame > 0; frame--) World.Update();
    }
  }

  [Fact]
  public void What_is_paid_for_comes_once() {
    using var data = new DataFolder();
    long paid = 0;
    var random = new Random();
    for (int kill = 0; kill <= ChildProcess.Kills; kill++) {
      using var player = ChildProcess.Start(Folder, data.Path);
      long[] has = [.. player.StandardOutput.ReadLine()!.Split(' ').Select(long.Parse)];
      Assert.True(has[0] >= paid, $"{paid} were paid for, {has[0]} came");
      Assert.Equal(has[0], has[1]);
      Assert.Equal(AllDefinitions.Onboarding.START_CREDIT + Pack * has[0], has[2]);

      paid = player.KillAfter(numbers: 4, random.Next(30));
    }
  }
}
