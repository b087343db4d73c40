namespace Morvane.Game.Foundation;

public static class ReflectionHelpers {
  /// <summary>Every class of the running program that derives from this one, however far down.</summary>
  public static Type[] GetAllDerivedTypes(Type aType) => [
    .. AppDomain.CurrentDomain.GetAssemblies()
      .Where(assembly =>
        assembly == aType.Assembly || assembly.GetReferencedAssemblies().Any(used => used.Name == aType.Assembly.GetName().Name))
      .SelectMany(assembly => assembly.GetTypes())
      .Where(type => type.IsSubclassOf(aType)),
  ];
}
