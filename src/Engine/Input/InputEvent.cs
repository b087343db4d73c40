using System.Numerics;

namespace Morvane.Engine.Input;

public enum InputKind { Press, Release, Move, Wheel, Key, KeyRelease, Text, FocusLost }

/// <summary>One thing that the player did. Places are pixels from the top left corner of the window.</summary>
public readonly record struct InputEvent(InputKind Kind, Vector2 At = default, float Amount = 0, string Key = "");
