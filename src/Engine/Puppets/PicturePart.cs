using System.Numerics;

namespace Morvane.Engine.Puppets;

/// <summary>A named group of a drawing. The first part of every picture is the whole of it, and has no name.</summary>
/// <param name="Pivot">What it turns about, in fractions of the picture, y upwards.</param>
public readonly record struct PicturePart(string Name, int Parent, Vector2 Pivot, bool IsHidden);
