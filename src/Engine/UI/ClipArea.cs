using Morvane.Engine.Scene;

namespace Morvane.Engine.UI;

/// <summary>Nothing below this object is seen or pressed outside of its rectangle.</summary>
public sealed class ClipArea : Component;
