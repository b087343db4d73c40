/*
 * Turns a tree of nodes into scene objects. Build has Element make the root and, by recursion,
 * what is below it: components first, then place, fields and children. A field that points to
 * another object may name one that doesn't exist yet, so Assign queues it in _references, and
 * Connect fills it once the tree stands. Only then does CheckFilled go through _built for required
 * fields that are still null. Each Build makes its own builder, so the two lists serve one layout.
 */
using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;

namespace Morvane.Engine.Content;

/// <summary>Builds the objects of one layout: first all of them, then the references between them.</summary>
internal sealed class LayoutBuilder {
  /// <summary>
  /// A root of another name gets the component of that name; a child of another name is read as a
  /// record, unless it is "add".
  /// </summary>
  private static readonly HashSet<string> Elements = ["Group", "Image", "Panel", "Text", "Button"];

  /// <summary>
  /// From is kept beside the owner because the owner may be a record, which has no place in the
  /// tree to start the search from.
  /// </summary>
  private readonly List<(SceneObject From, Node.Value Text, Member Member, object Owner)> _references = [];
  private readonly List<(Component Component, Node Node)> _built = [];

  public static SceneObject Build(Node node) {
    var builder = new LayoutBuilder();
    var root = builder.Element(node, null);
    foreach (var reference in builder._references) Connect(reference.From, reference.Text, reference.Member, reference.Owner);
    foreach (var (component, source) in builder._built) CheckFilled(component, source);
    return root;
  }

  private SceneObject Element(Node node, SceneObject? parent) {
    Looks.Dress(node);
    // A copy, because names are taken out as they are used while the node stays whole as the
    // Blueprint. What is left in the end must be fields of components.
    var attributes = new Dictionary<string, Node.Value>(node.Attributes);
    string? id = Take("id");
    var thing = new SceneObject((id ?? node.Name).Replace("[]", ""), awake: false) { Blueprint = node };
    bool isTemplate = Take("template") == "yes";
    if (parent is not null) {
      thing.SetParent(parent, keepPlace: false);
      // Set before the children are built, so that a template passes the mark on to everything
      // below it.
      thing.IsTemplate = isTemplate || parent.IsTemplate;
    }

    foreach (string name in (Take("is") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries)) Add(thing, name, node);
    if (!Elements.Contains(node.Name)) Add(thing, node.Name, node);
    // Comes before SetPlace, which looks for the picture under its new name and stretches the
    // graphics added here. SetPlace in turn removes its own names before the rest are taken for
    // fields.
    AddParts(thing, node.Name, attributes);
    SetPlace(thing, attributes, Take("stretch") == "yes");
    foreach (var (name, value) in attributes) {
      var owner = thing.ComponentList.Find(component => Member.Find(component.GetType(), name) != null)
        ?? throw Markup.Mistake(value.Source, value.Lacks is { } others ? $"'{name}' also needs {others}" : $"nothing here has a field '{name}'");
      Assign(thing, Member.Find(owner.GetType(), name)!, owner, value);
    }
    foreach (var child in node.Children) {
      if (child.Name == "add") AddComponent(thing, child);
      else if (Elements.Contains(child.Name)) Element(child, thing);
      else AddRecord(thing, child, thing.ComponentList);
    }
    // By now the object has its components, one of which may be what the field wants. The
    // references come later still, so one written for the same single field replaces this value.
    if (id is not null && parent is not null) BindId(id, thing, parent);
    return thing;

    string? Take(string name) => attributes.Remove(name, out var value) ? value.Text : null;
  }

  private Component Add(SceneObject thing, string name, Node node) {
    var type = ComponentNamed(name, node);
    // Needs a constructor without parameters. Components that AddParts adds don't come through
    // here, so CheckFilled doesn't look at them.
    var component = thing.Add((Component)Activator.CreateInstance(type)!);
    _built.Add((component, node));
    return component;
  }

  private static Type ComponentNamed(string name, Node node) {
    try { return ComponentTypes.Find(name) ?? throw Markup.Mistake(node.Source, $"there is no component '{name}'"); }
    catch (System.Reflection.AmbiguousMatchException error) { throw Markup.Mistake(node.Source, error.Message); }
  }

  /// <summary>
  /// Turns the short names into field names, so that the loop in Element can assign them like any
  /// other. A Group with picture="…" thus gets "Picture", and with it an Image.
  /// </summary>
  private static void AddParts(SceneObject thing, string element, Dictionary<string, Node.Value> attributes) {
    Rename("picture", nameof(Image.Picture));
    Rename("slice", nameof(Image.Slice));
    Rename("color", nameof(Graphic.Color));
    Rename("text", nameof(Label.Text));
    Rename("font", nameof(Label.FontSize));
    Rename("align", nameof(Label.Align));
    if (element is "Image" or "Panel" || attributes.ContainsKey(nameof(Image.Picture))) thing.Add<Image>();
    if (element == "Panel") thing.Add<Blocker>();
    if (element == "Text") thing.Add<Label>();
    if (element == "Button") thing.Add<Button>();

    void Rename(string written, string field) {
      if (attributes.Remove(written, out var value)) attributes[field] = value;
    }
  }

  private static void SetPlace(SceneObject thing, Dictionary<string, Node.Value> attributes, bool stretch) {
    if (Take<Vector3>("at") is { } at) thing.LocalPosition = at;
    if (Take<Vector2>("scale") is { } scale) thing.LocalScale = new(scale, 1);
    if (Take<float>("turn") is { } turn) thing.LocalTurn = turn;
    if (Take<Vector2>("pivot") is { } pivot) thing.Pivot = pivot;
    if (Take<int>("order") is { } order) thing.Order = order;
    if (Take<float>("opacity") is { } opacity) thing.Opacity = opacity;
    if (Take<bool>("clip") == true) thing.Add<ClipArea>();
    if (Take<bool>("shape") == true) thing.KeepsShape = true;
    if (Take<bool>("active") == false) thing.Active = false;
    // The word "parent" is tested first, as it is no Vector2. Without a size the picture's own
    // counts, and without a picture the object fills its parent. The picture is only looked up,
    // not removed, because the Image still needs it.
    if (attributes.TryGetValue("size", out var wish) && wish.Text == "parent") thing.FillsParent = attributes.Remove("size");
    else if (Take<Vector2>("size") is { } size) thing.Size = size;
    else if (attributes.TryGetValue(nameof(Image.Picture), out var picture)) thing.Size = Pictures.Get(picture.Text).Size;
    else thing.FillsParent = true;
    if (stretch) foreach (var component in thing.ComponentList) if (component is Graphic graphic) graphic.KeepShape = false;

    // Null means that the attribute is missing, which keeps the object's default apart from a
    // written 0 or "no".
    T? Take<T>(string name) where T : struct => attributes.Remove(name, out var value) ? (T)Read(value, typeof(T)) : null;
  }

  private void AddComponent(SceneObject thing, Node node) {
    Looks.Dress(node);
    if (!node.Attributes.TryGetValue("is", out var name)) throw Markup.Mistake(node.Source, "add needs the name of a component: is=\"…\"");
    var component = Add(thing, name.Text, node);
    Fill(thing, component, node, except: "is");
  }

  /// <summary>A child named like a field: its attributes and children fill a record, which the field holds or a list takes up.</summary>
  private void AddRecord(SceneObject thing, Node node, IEnumerable<object> owners) {
    Looks.Dress(node);
    // The first owner with a field of this name takes the node; the others are not asked.
    foreach (object owner in owners) {
      if (Member.Find(owner.GetType(), node.Name) is not { } member) continue;
      if (member.ItemType is { } item) {
        object entry = Activator.CreateInstance(item)!;
        Fill(thing, entry, node);
        member.Append(owner, entry);
      } else {
        // A record that is already there is filled further, so fields the node doesn't name keep
        // their values. In a new one they start from its defaults.
        object record = member.Get(owner) is { } present && !Shared(present) ? present : Activator.CreateInstance(member.Type)!;
        Fill(thing, record, node);
        member.Set(owner, record);
      }
      return;
    }
    throw Markup.Mistake(node.Source, $"'{node.Name}' is neither an element nor a field here");
  }

  /// <summary>Styles are values that many labels hold: a new one is made rather than a shared one changed.</summary>
  private static bool Shared(object record) => record is Text.TextStyle;

  private void Fill(SceneObject thing, object record, Node node, string? except = null) {
    foreach (var (name, value) in node.Attributes) {
      if (name == except) continue;
      var member = Member.Find(record.GetType(), name) ?? throw Markup.Mistake(value.Source, $"{record.GetType().Name} has no field '{name}'");
      Assign(thing, member, record, value);
    }
    foreach (var child in node.Children) AddRecord(thing, child, [record]);
  }

  /// <summary>
  /// The type decides as well as the sign: "#ff0000" for a field that holds no reference is read as
  /// a plain value.
  /// </summary>
  private void Assign(SceneObject thing, Member member, object owner, Node.Value value) {
    if (value.Text.StartsWith('#') && IsReference(member.ItemType ?? member.Type)) _references.Add((thing, value, member, owner));
    else member.Set(owner, Read(value, member.Type));
  }

  private static bool IsReference(Type type) => typeof(Perishable).IsAssignableFrom(type) || type.IsInterface;

  private static object Read(Node.Value value, Type type) {
    // Only faults of the written text become mistakes with a place; any other exception passes
    // through. A FormatException's message completes the sentence, while an OverflowException for
    // an int would give "a Int32".
    try { return Values.Read(value.Text, type); }
    catch (Exception error) when (error is FormatException or ArgumentException or OverflowException or InvalidCastException) {
      throw Markup.Mistake(value.Source, $"'{value.Text}' should be {(error is FormatException ? error.Message : "a " + type.Name)}", error);
    }
  }

  /// <summary>Puts an object into the field of its name, in the nearest component above that has one able to hold it.</summary>
  private static void BindId(string id, SceneObject thing, SceneObject parent) {
    string name = id.Replace("[]", "");
    // Climbs from the parent, so the nearest holder wins. With id="slots[]" the object is added to
    // a list field "slots". If nothing fits, that is no mistake: the id still names the object for
    // references.
    for (var at = parent; at is not null; at = at.Holder) {
      foreach (var component in at.ComponentList) {
        if (Member.Find(component.GetType(), name) is not { } member) continue;
        // A field of the right name but the wrong type, such as a string, doesn't end the search.
        if (As(thing, member.ItemType ?? member.Type) is not { } value) continue;
        if (member.ItemType is null) member.Set(component, value);
        else member.Append(component, value);
        return;
      }
    }
  }

  /// <summary>
  /// Gives the object itself or its first component of the type, and null where the type is no
  /// reference or no component fits.
  /// </summary>
  private static object? As(SceneObject thing, Type type) =>
    type == typeof(SceneObject) ? thing : IsReference(type) ? thing.ComponentList.Find(type.IsInstanceOfType) : null;

  private static void Connect(SceneObject from, Node.Value value, Member member, object owner) {
    // A list takes up all the names in "#a #b" in their order; a single field ends up with the
    // last.
    foreach (string reference in value.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries)) {
      string path = reference.TrimStart('#');
      SceneObject? found = null;
      // Each step searches everything below the scope before going one holder up, so of two
      // objects with the same name the one in the closer branch is found.
      for (var scope = from; scope is not null && found is null; scope = scope.Holder) found = FindBelow(scope, path);
      if (found is null) throw Markup.Mistake(value.Source, $"there is no object '{path}'");
      var type = member.ItemType ?? member.Type;
      object target = As(found, type) ?? throw Markup.Mistake(value.Source, $"'{path}' is no {type.Name}");
      if (member.ItemType is null) member.Set(owner, target);
      else member.Append(owner, target);
    }
  }

  private static SceneObject? FindBelow(SceneObject scope, string path) {
    if (scope.Name == path) return scope;
    if (scope.Find(path) is { } near) return near;
    // Depth first: all that is below one child is searched before the next child.
    foreach (var child in scope.ChildList)
      if (FindBelow(child, path) is { } found) return found;
    return null;
  }

  private static void CheckFilled(Component component, Node node) {
    // Only null counts as empty. A number left at 0 or a list without entries passes.
    foreach (var member in Member.All(component.GetType()).Values)
      if (member.IsRequired && member.Get(component) is null)
        throw Markup.Mistake(node.Source, $"{component.GetType().Name}.{member.Name} is left empty");
  }
}
