namespace Morvane.Game.Hud.TopBar;

/// <summary>The colour of the top bar; without one only its wells and buttons are seen.</summary>
public enum TopBarSkin { Non, Purple, Golden, Red }
