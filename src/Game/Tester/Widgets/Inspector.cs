/*
 * Builds a form by reflection. Inspect copies the template once for each suitable member and binds
 * the copy to it; Refresh then lets the rows read their values and lays out the column. Each row
 * gets Refresh as its callback, because a change in one can show, hide or dim others.
 */
using System.Reflection;
using Morvane.Game.Foundation.Inspection;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Screens.Lines;

namespace Morvane.Game.Tester.Widgets;

/// <summary>Makes a form of any object: a row for each of its fields, exposed properties and buttons, under their descriptions.</summary>
public sealed class Inspector : TesterPage {
  private readonly List<InspectorRow> _rows = [];

  public AlignFormaterVertical Column;
  public InspectorRow RowTemplate;

  public void Inspect(IInspectable target) {
    // DeclaredOnly leaves out what the target's type inherits.
    const BindingFlags own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
    Type type = target.GetType();
    // This is also the order on screen: fields, properties, buttons. Fields of other types, such
    // as lists, are passed over.
    MemberInfo[] members = [
      .. type.GetFields(own).Where(field => field.FieldType.IsPrimitive || field.FieldType.IsEnum || field.FieldType == typeof(string)),
      .. type.GetProperties(own).Where(property => property.IsDefined(typeof(ExposePropertyAttribute))),
      .. type.GetMethods(own).Where(method => method.IsDefined(typeof(ShowAsButtonAttribute))),
    ];
    Column._Transforms.Clear();
    foreach (var member in members) {
      InspectorRow row = Layouts.Copy(RowTemplate);
      row.Bind(target, member, Object.Size.X, changed: Refresh);
      _rows.Add(row);
      Column._Transforms.Add(row.Object);
    }
  }

  protected override void Refresh() {
    // Rows first: they switch themselves on or off, and the layout comes after that.
    foreach (var row in _rows) row.Refresh();
    Column.Object.SetHeight(Column.GetHeight());
    Column.RefreshPosition();
  }

  protected override void OnCreate() => Column.Object.SetPivotAndAnchors(new(.5f, 1));
}
