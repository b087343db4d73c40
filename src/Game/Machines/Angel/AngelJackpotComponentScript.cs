/*
 * Marks finished symbols in SymbolsCollector and runs the two payouts that AngelCollecting waits
 * for. Init must come first, as it hands over the collecting whose table and engine
 * CollectMiniJackpot uses. That method runs once for each mini win, CollectJackpot afterwards if a
 * box is due.
 */
using System.Collections;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Engine.States;

namespace Morvane.Game.Machines.Angel;

/// <summary>Takes a completed symbol from its table through its mini jackpot to the ring round the mystic box, and opens the box.</summary>
public sealed class AngelJackpotComponentScript : Component {
  private AngelCollecting aphroditeCollecting;

  public AngelSymbolsCollectorScript SymbolsCollector;
  public AngelMiniWinSymbolPopUp MiniWinSymbolPopUp;

  public void Init(AngelCollecting collecting, List<int> collectedSymbols) {
    aphroditeCollecting = collecting;
    // Cleared first, so that Init can be repeated at each redraw.
    SymbolsCollector.ClearAll();
    foreach (int symbol in collectedSymbols) SymbolsCollector.CollectSymbol(symbol);
  }

  public IEnumerator CollectMiniJackpot(MiniJackpot win) {
    var (symbol, prize, collected) = win;
    var counter = aphroditeCollecting.AngelLineCounterComponent;
    AnalyticsWrapper.TrackAngelSymbol($"symbol_{symbol}", collected.Length, Has(1), Has(2), Has(3), Has(4), Has(5), Has(6), Has(7), Has(8));
    counter.ShowCollectAnimation(symbol);
    // Symbols count from 1 and the lists from 0, so symbol 3 is item 2. The popup calls pay when
    // the counted prize leaves, which also darkens the symbol's table, and arrive only when the
    // picture has landed.
    return MiniWinSymbolPopUp.CollectSymbol(symbol, prize.Coins, counter.ItemList[symbol - 1].ItemImage,
      SymbolsCollector.SymbolList[symbol - 1],
      pay: from => {
        aphroditeCollecting.engine.PayPrize(prize, from);
        counter.ClearAll(symbol);
      },
      arrive: () => SymbolsCollector.CollectSymbol(symbol));

    bool Has(int type) => collected.Contains(type);
  }

  public IEnumerator CollectJackpot(Due box) {
    AnalyticsWrapper.TrackAngelJackpot(box.Coins);
    ScreenHolder.Instance.ShowScreen<AngelMysticBoxView>(view => view.SetParams(box));
    // The ring is emptied as the box is shown, not when it closes.
    SymbolsCollector.ClearAll();
    return PopupWait.UntilClosed();
  }
}
