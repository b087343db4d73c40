namespace Morvane.Engine.Content;

/// <summary>A mistake in content, with the file and line where it stands.</summary>
public sealed class ContentException(string file, int line, string message, Exception? inner = null)
  : Exception($"{file}({line}): {message}", inner);
