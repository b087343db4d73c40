namespace Morvane.Engine;

/// <summary>A fault that spoils nothing else, such as a missing sound. It fails a play like any other; the log has it as a warning.</summary>
public sealed class WarningException(string message) : Exception(message);
