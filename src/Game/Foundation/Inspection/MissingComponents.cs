using System.Reflection;

namespace Morvane.Game.Foundation.Inspection;

/// <summary>Finds, on its object and below it, the references to the scene that were never given or lead to something destroyed.</summary>
public sealed class MissingComponents : Component {
  public List<MissingComponent> Missings { get; } = [];

  public void Search() {
    Missings.Clear();
    var nullability = new NullabilityInfoContext();
    foreach (var component in Object.AllInChildren<Component>(inactive: true)) {
      List<ObjectField> missing = [
        .. from field in component.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
           where field.FieldType.IsAssignableTo(typeof(Perishable)) && nullability.Create(field).ReadState == NullabilityState.NotNull
           where field.GetValue(component).IsNullOrDestroyed()
           select new ObjectField(component.Object, field.Name),
      ];
      if (missing.Count > 0) Missings.Add(new(component.Object, missing));
    }
  }
}

public sealed record MissingComponent(SceneObject MissingIn, List<ObjectField> Fields);

public sealed record ObjectField(SceneObject Target, string Field);
