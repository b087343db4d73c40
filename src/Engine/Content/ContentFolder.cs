namespace Morvane.Engine.Content;

/// <summary>Finds what the player sees and hears: the nearest folder "content" above the program.</summary>
public static class ContentFolder {
  private static string? _root;

  /// <summary>Tests may point it elsewhere.</summary>
  public static string Root {
    get => _root ??= Find();
    set => _root = value;
  }

  /// <summary>The full path of a file named from the content folder, such as "art/kit/panel.svg".</summary>
  public static string Path(string relative) => System.IO.Path.Combine(Root, relative);

  /// <summary>The files in a folder and below it, named from the content folder, in a fixed order.</summary>
  public static IEnumerable<string> Files(string folder, string pattern) => Directory.Exists(Path(folder))
    ? Directory.GetFiles(Path(folder), pattern, SearchOption.AllDirectories)
      .Select(file => System.IO.Path.GetRelativePath(Root, file).Replace('\\', '/')).Order(StringComparer.Ordinal)
    : [];

  private static string Find() {
    for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent) {
      string candidate = System.IO.Path.Combine(folder.FullName, "content");
      if (Directory.Exists(candidate)) return candidate;
    }
    return System.IO.Path.Combine(AppContext.BaseDirectory, "content");
  }
}
