using Morvane.Engine.Scene;

namespace Morvane.Engine.Content;

/// <summary>Makes scene objects from the XML files of `content/layouts`, and copies of the templates that stand in them.</summary>
public static class Layouts {
  private static readonly Dictionary<string, Node> Read = [];
  private static ILookup<string, string>? _byName;

  public static bool Exists(string path) => Read.ContainsKey(path) || File.Exists(ContentFolder.Path(FileOf(path)));

  /// <summary>Builds a layout below a parent, or at the top of the scene. All creation and enable hooks have run when it returns.</summary>
  public static SceneObject Create(string path, SceneObject? parent = null) => Bring(Build(path), parent);

  /// <summary>Copies a template, or anything else that a layout made, in the state in which the layout describes it.</summary>
  public static SceneObject Copy(SceneObject original, SceneObject? parent = null) {
    if (original.Blueprint is not { } blueprint) throw new InvalidOperationException($"'{original.Name}' was not made by a layout.");
    return Bring(LayoutBuilder.Build(blueprint), parent ?? original.Parent);
  }

  public static T Copy<T>(T original, SceneObject? parent = null) where T : Component => Copy(original.Object, parent).Get<T>()!;

  /// <summary>Builds without running any hook, which is enough to find mistakes.</summary>
  public static SceneObject Build(string path) {
    if (!Read.TryGetValue(path, out var node)) Read[path] = node = Node.From(Markup.Read(FileOf(path)));
    return LayoutBuilder.Build(node);
  }

  /// <summary>Files that were changed are read anew from now on.</summary>
  public static void Reload() {
    Read.Clear();
    _byName = null;
    Markup.Forget();
    Looks.Forget();
  }

  /// <summary>A name is found in whichever folder it was sorted into.</summary>
  internal static string FileOf(string path) {
    string direct = $"layouts/{path}.xml";
    if (File.Exists(ContentFolder.Path(direct))) return direct;
    _byName ??= ContentFolder.Files("layouts", "*.xml").ToLookup(file => Path.GetFileNameWithoutExtension(file));
    return _byName[Path.GetFileName(path)].Where(file => file.Replace('\\', '/').EndsWith($"/{path}.xml")).ToArray() switch {
      [] => direct,
      [var only] => only,
      var several => throw new ContentException(several[1], 1, $"{several[0]} has the same name"),
    };
  }

  private static SceneObject Bring(SceneObject built, SceneObject? parent) {
    built.SetParent(parent, keepPlace: false);
    built.Wake();
    return built;
  }
}
