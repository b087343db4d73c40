using System.Text.Json;
using System.Xml;

namespace Morvane.Engine.Content;

/// <summary>A mistake in content, with the file and line where it stands. Its text is one line: where the code found it helps nobody.</summary>
public sealed class ContentException(string file, int line, string message, Exception? inner = null)
  : Exception(line > 0 ? $"{file}({line}): {message}" : $"{file}: {message}", inner) {
  /// <summary>Names the place of a fault that a reader of XML, JSON or other files met.</summary>
  public static ContentException In(string file, Exception error) => error switch {
    ContentException known => known,
    XmlException xml => new(file, xml.LineNumber, xml.Message, xml),
    JsonException json => new(file, (int)(json.LineNumber + 1 ?? 0), json.Message, json),
    FileNotFoundException or DirectoryNotFoundException => new(file, line: 0, "the file isn't there", error),
    _ => new(file, line: 0, error.Message, error),
  };

  public override string ToString() => Message;
}
