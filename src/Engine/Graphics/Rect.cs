using System.Numerics;

namespace Morvane.Engine.Graphics;

/// <summary>An upright rectangle by its lower left corner and its size; y grows upwards.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height) {
  public static readonly Rect Unit = new(0, 0, 1, 1);

  public static Rect Centered(Vector2 middle, Vector2 size) => new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);

  public float Right => X + Width;
  public float Top => Y + Height;
  public Vector2 Middle => new(X + Width / 2, Y + Height / 2);
  public Vector2 Size => new(Width, Height);

  public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;
}

/// <summary>Distances from the four edges, in canvas units: where a picture is sliced, how far a border reaches in.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom) {
  public bool IsZero => Left == 0 && Top == 0 && Right == 0 && Bottom == 0;
}
