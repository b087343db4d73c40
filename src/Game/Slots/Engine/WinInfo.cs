namespace Morvane.Game.Slots.Engine;

/// <summary>What a spin has won; told after every spin, also when it is nothing.</summary>
public readonly struct WinInfo(long win, float winMultiplier, WinInfo.Type winType) {
  public enum Type { Normal = 0, Feature = 1 }

  public readonly long Win = win;
  public readonly float WinMultilier = winMultiplier;
  public readonly Type WinType = winType;
}
