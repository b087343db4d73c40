namespace Morvane.Engine.Graphics;

/// <summary>For how long the pixels of a picture are sure to stay on the graphics card. Of all its uses the longest counts.</summary>
public enum Lease { Over, Popup, Screen, Run }
