namespace Morvane.Engine.Scene;

/// <summary>
/// Something of the scene that can be destroyed. From that moment it equals null, wherever a reference to it remains:
/// write `== null`, never `?.`, `??` or `is null`, which look at the reference alone.
/// </summary>
public abstract class Perishable {
  internal bool IsDoomed;

  public static bool operator ==(Perishable? x, Perishable? y) => ReferenceEquals(Living(x), Living(y));
  public static bool operator !=(Perishable? x, Perishable? y) => !(x == y);

  public override bool Equals(object? other) => other is null ? IsDoomed : ReferenceEquals(this, other);
  public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

  private static Perishable? Living(Perishable? x) => x is null || x.IsDoomed ? null : x;
}
