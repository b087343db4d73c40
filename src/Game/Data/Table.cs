namespace Morvane.Game.Data;

/// <summary>One of the tables in <see cref="AllDefinitions"/>.</summary>
public abstract class Table<T> where T : Table<T> {
  /// <summary>The table that is to hold: a variant may answer with another.</summary>
  public virtual T Init() => (T)this;

  /// <summary>A list that is made when it is first asked for, or when that is insisted on.</summary>
  protected static TList Kept<TList>(ref TList? kept, Func<TList> make, bool forceRegen) where TList : class =>
    kept is null || forceRegen ? kept = make() : kept;
}
