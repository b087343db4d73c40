using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Machines.Tigers;

/// <summary>Counts the bonus spins, on a banner that shows the tigers who are wild in them.</summary>
public sealed class TigersFeatureSpinsScript : FreeSpinUI {
  public Image BgImage;
  public Picture ImageSprite1, ImageSprite2, ImageSprite3;

  public void SetBonusGameType(int bonusGameType) {
    Log.Debug($"Feature tier is : {bonusGameType}");
    BgImage.Picture = bonusGameType switch { 0 => ImageSprite1, 1 => ImageSprite2, 2 => ImageSprite3, _ => BgImage.Picture };
  }

  public void RefreshSpin(int spinsCount) => SetSpins(spinsCount);
}
