using Morvane.Game.Slots.MachineData;

namespace Morvane.Tests.Rules.Slots;

internal static class ShippedMachines {
  /// <summary>A copy of its own for each test, since these run side by side.</summary>
  public static SlotData Load(string dataId) {
    var prototypes = new WinPrototypes();
    prototypes.InitWinData(dataId);
    return prototypes.SlotsData[dataId];
  }
}
