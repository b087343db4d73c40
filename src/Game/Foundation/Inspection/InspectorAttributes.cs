namespace Morvane.Game.Foundation.Inspection;

/// <summary>The tester's inspector can show it: a row for each public field, and for what is marked.</summary>
public interface IInspectable;

/// <summary>The inspector shows a property as if it were a field.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ExposePropertyAttribute : Attribute;

/// <summary>The inspector shows the value and lets nobody change it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class DisableInInspectorAttribute : Attribute;

/// <summary>The inspector offers a button that calls the method.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ShowAsButtonAttribute(string description = "", string btnTitle = "RUN") : Attribute {
  public string Description => description;
  public string BtnTitle => btnTitle;
}

/// <summary>The value counts only while another field has one of some values, or with <c>inverse</c> none of them.</summary>
/// <param name="hideInInspector">Otherwise its row is gone, not only grey.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ConditionalHideAttribute(string sourceField, object[] compareObjects, bool inverse = false, bool hideInInspector = true)
  : Attribute {
  public ConditionalHideAttribute(string sourceField, object compareObject, bool inverse = false, bool hideInInspector = true)
    : this(sourceField, [compareObject], inverse, hideInInspector) { }

  public string SourceField => sourceField;
  public object[] CompareValues => compareObjects;
  public bool Inverse => inverse;
  public bool HideInInspector => hideInInspector;
}
