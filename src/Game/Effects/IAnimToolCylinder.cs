namespace Morvane.Game.Effects;

/// <summary>An effect on a reel symbol that rests until a win, and is told then what to do.</summary>
public interface IAnimToolCylinder {
  /// <summary>Takes over the settings if they are meant for this kind of effect, and tells whether they are.</summary>
  bool SetConfig(ScriptableData dataSo);

  void Enable(bool enable);
}
