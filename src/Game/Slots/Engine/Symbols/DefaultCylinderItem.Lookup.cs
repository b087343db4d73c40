using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Engine.Symbols;

public sealed partial class DefaultCylinderItem {
  private CylinderItemDisplayData? GetDisplaySettingsFinal(int type) => GetDisplaySettings(type) ?? GetDisplaySettings(AllSymbolType);

  private CylinderItemDisplayData? GetDisplaySettings(int symbolType) {
    foreach (var entry in DisplayObjects)
      if (entry.SymbolType == symbolType && entry.Module == currentModuleType) return entry;
    return null;
  }

  private CylinderItemAnimData? GetAnimSettingsFinal(
    float winMultiplier, int symbolType, float jokerMultiplier, CylinderItemAnimData.AnimType animType
  ) =>
    GetAnimSettings(winMultiplier, symbolType, jokerMultiplier, animType)
      ?? GetAnimSettings(winMultiplier, AllSymbolType, jokerMultiplier, animType);

  /// <summary>With a wild's factor the first entry made for it; otherwise the one for the highest win that was reached.</summary>
  private CylinderItemAnimData? GetAnimSettings(
    float winMultiplier, int symbolType, float jokerMultiplier, CylinderItemAnimData.AnimType animType
  ) {
    bool withJoker = jokerMultiplier > 1 && animType == CylinderItemAnimData.AnimType.Normal;
    CylinderItemAnimData? best = null;
    foreach (var entry in AnimObjects) {
      if (entry.SymbolType != symbolType || entry.WinMultiplier > winMultiplier || entry.AnimationType != animType
        || entry.Module != currentModuleType) continue;
      if (!Multipliers.AreEqual(entry.JokerMultiplier, withJoker ? jokerMultiplier : DefaultJokerMultiplier)) continue;
      if (withJoker) return entry;
      if (best is null || entry.WinMultiplier >= best.WinMultiplier) best = entry;
    }
    return best;
  }

  private CylinderItemSoundData? GetSoundSettingsFinal(int itemsCount, int symbolType, CylinderItemSoundData.SoundType soundType) =>
    GetSoundSettings(itemsCount, symbolType, soundType) ?? GetSoundSettings(itemsCount, AllSymbolType, soundType);

  private CylinderItemSoundData? GetSoundSettings(int itemsCount, int symbolType, CylinderItemSoundData.SoundType soundType) {
    CylinderItemSoundData? best = null;
    foreach (var entry in AllSoundData)
      if (entry.SymbolType == symbolType && entry.ItemsCount <= itemsCount && entry.Type == soundType
        && (best is null || entry.ItemsCount >= best.ItemsCount)) best = entry;
    return best;
  }
}
