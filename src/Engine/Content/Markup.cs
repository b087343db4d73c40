/*
 * Loads XML files by their path relative to the content folder and returns the same root element
 * on later reads until Forget empties the cache. Read tags each root with that path, and Mistake
 * reads the tag back to name the file in an error.
 */
using System.Xml;
using System.Xml.Linq;

namespace Morvane.Engine.Content;

/// <summary>An XML file of the content folder, read once.</summary>
internal static class Markup {
  private static readonly Dictionary<string, XElement> Files = [];

  /// <summary>Every file is read again on its next use.</summary>
  public static void Forget() => Files.Clear();

  public static XElement Read(string relative) {
    if (Files.TryGetValue(relative, out var root)) return root;
    string path = ContentFolder.Path(relative);
    try {
      // Without SetLineInfo, the line number that Mistake reports would be 0.
      root = XDocument.Load(path, LoadOptions.SetLineInfo | LoadOptions.SetBaseUri).Root!;
    } catch (Exception error) when (error is XmlException or IOException) {
      throw ContentException.In(relative, error);
    }
    root.AddAnnotation(relative);
    return Files[relative] = root;
  }

  public static ContentException Mistake(XObject at, string message, Exception? inner = null) {
    var top = at.Document?.Root;
    return new(top?.Annotation<string>() ?? "?", ((IXmlLineInfo)at).LineNumber, message, inner);
  }
}
