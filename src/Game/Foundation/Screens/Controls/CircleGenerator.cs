using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Foundation.Screens.Controls;

/// <summary>Lays copies of its templates around a circle, each turned to the middle and numbered: the fields of a wheel.</summary>
public sealed class CircleGenerator : Component {
  public int _Total = 30;
  public float _Radius = 50;

  /// <summary>With 90 degrees the first one stands at the top.</summary>
  public int _ShiftAngle = 90;

  /// <summary>They follow each other against the clock.</summary>
  public bool _OrientationLeft;

  /// <summary>Taken in turns.</summary>
  public SceneObject[] _RefPrefab;

  public List<SceneObject> _Transforms { get; } = [];

  public void GenerateSelect() {
    _Transforms.ForEach(ObjectExtensions.DestroySave);
    _Transforms.Clear();
    Log.Debug("====");
    for (int i = 0; i < _Total; i++) {
      int place = _OrientationLeft ? i : _Total - i;
      float t = (float)place / _Total, degrees = 360 * t - _ShiftAngle;
      var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
      SceneObject template = _RefPrefab[i % _RefPrefab.Length], copy = Layouts.Copy(template, Object);
      (copy.Name, copy.At, copy.LocalTurn) = ($"{template.Name}_{i}", new Vector2(cosine, sine) * -_Radius, degrees);
      if (copy.GetInChildren<Label>(inactive: true) is { } number) number.Text = $"{place}";
      _Transforms.Add(copy);
      Log.Debug(i, t, copy.At.X, copy.At.Y, 360f / _Total * i, degrees);
    }
  }
}
