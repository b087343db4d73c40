namespace Morvane.Game.Slots.Engine.Symbols;

/// <summary>The picture of one symbol type.</summary>
public sealed class SymbolGraphics {
  private const int RollingBlur = 9;

  public int Type;
  public Picture Sprite;

  private Picture? _rollingSprite;

  /// <summary>The same symbol as the eye sees it while the reel runs.</summary>
  public Picture RollingSprite => _rollingSprite ??= Pictures.Get($"{Sprite.Name}~{RollingBlur}");
}
