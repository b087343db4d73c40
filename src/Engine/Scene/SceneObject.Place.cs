using System.Numerics;
using Morvane.Engine.Graphics;

namespace Morvane.Engine.Scene;

/// <summary>Where an object stands. One world unit is one pixel of the screen, the origin is its middle, y grows upwards.</summary>
public sealed partial class SceneObject {
  private Vector3 _position, _angles, _scale = Vector3.One;
  private Vector2 _size;
  private Matrix3x2 _toWorld;
  private bool _moved = true, _isInShape;

  /// <summary>Place in the parent; z only orders what sorts itself by depth.</summary>
  public Vector3 LocalPosition {
    get => _position;
    set { if (_position != value) { _position = value; MarkMoved(); } }
  }

  public Vector2 At {
    get => new(_position.X, _position.Y);
    set => LocalPosition = new(value, _position.Z);
  }

  /// <summary>Degrees about the three axes. About x and y the flat picture only grows narrower, as a turning coin does.</summary>
  public Vector3 LocalAngles {
    get => _angles;
    set { if (_angles != value) { _angles = value; MarkMoved(); } }
  }

  /// <summary>Degrees in the parent, against the clock.</summary>
  public float LocalTurn {
    get => _angles.Z;
    set => LocalAngles = _angles with { Z = value };
  }

  public Vector3 LocalScale {
    get => _scale;
    set { if (_scale != value) { _scale = value; MarkMoved(); } }
  }

  /// <summary>The object's rectangle in its own units; the pivot says where in it the object's place lies.</summary>
  public Vector2 Size {
    get => FillsParent && Holder is { } holder ? holder.Size : _size;
    set => _size = value;
  }

  public Vector2 Pivot { get; set; } = new(.5f);

  /// <summary>The rectangle is as large as that of the parent, whatever size was set.</summary>
  public bool FillsParent { get; set; }

  /// <summary>The object keeps its proportions with all below it, as one picture, on a canvas that is stretched more in one direction.</summary>
  public bool KeepsShape {
    get;
    set { if (field != value) { field = value; MarkMoved(); } }
  }

  /// <summary>How much more things are stretched here in x and in y than pictures that keep their shape.</summary>
  public Vector2 StretchHere {
    get {
      _ = ToWorld;
      return _isInShape ? Vector2.One : World.Stretch;
    }
  }

  /// <summary>The object's size as seen from its parent.</summary>
  internal Vector2 ScaleInParent {
    get {
      var scale = new Vector2(_scale.X, _scale.Y);
      return KeepsShape && Holder is { } holder ? scale / holder.StretchHere : scale;
    }
  }

  public Rect Area {
    get {
      var size = Size;
      return new(-Pivot.X * size.X, -Pivot.Y * size.Y, size.X, size.Y);
    }
  }

  public Vector3 Position {
    get {
      ref readonly var m = ref ToWorld;
      return new(m.M31, m.M32, Holder is { } holder ? holder.Position.Z + _position.Z : _position.Z);
    }
    set {
      if (Holder is not { } holder) { LocalPosition = value; return; }
      var local = holder.ToLocal(new Vector2(value.X, value.Y));
      LocalPosition = new(local, value.Z - holder.Position.Z);
    }
  }

  /// <summary>Degrees on the screen.</summary>
  public float Turn {
    get => _angles.Z + (Holder is { } holder ? holder.Turn : 0);
    set => LocalTurn = value - (Holder is { } holder ? holder.Turn : 0);
  }

  public Vector3 WorldScale {
    get => Holder is { } holder ? new Vector3(ScaleInParent, _scale.Z) * holder.WorldScale : _scale;
    set {
      var above = Holder is { } holder ? holder.WorldScale : Vector3.One;
      if (KeepsShape && Holder is not null) above /= new Vector3(Holder.StretchHere, 1);
      LocalScale = new(Divide(value.X, above.X), Divide(value.Y, above.Y), Divide(value.Z, above.Z));
      static float Divide(float x, float y) => y == 0 ? x : x / y;
    }
  }

  public ref readonly Matrix3x2 ToWorld {
    get {
      if (_moved) {
        _moved = false;
        float radians = _angles.Z * (MathF.PI / 180), cos = MathF.Cos(radians), sin = MathF.Sin(radians);
        var scale = ScaleInParent;
        float width = scale.X, height = scale.Y;
        if (_angles.Y != 0) width *= MathF.Cos(_angles.Y * (MathF.PI / 180));
        if (_angles.X != 0) height *= MathF.Cos(_angles.X * (MathF.PI / 180));
        var local = new Matrix3x2(cos * width, sin * width, -sin * height, cos * height, _position.X, _position.Y);
        _toWorld = Holder is { } holder ? local * holder.ToWorld : local;
        _isInShape = KeepsShape || Holder is { _isInShape: true };
      }
      return ref _toWorld;
    }
  }

  public Vector2 ToWorldPoint(Vector2 local) => Vector2.Transform(local, ToWorld);

  /// <summary>A point of the screen as this object sees it.</summary>
  public Vector2 ToLocal(Vector2 world) =>
    Matrix3x2.Invert(ToWorld, out var back) ? Vector2.Transform(world, back) : Vector2.Zero;

  private void MarkMoved() {
    if (_moved) return;   // then all below it are marked too
    _moved = true;
    for (int i = 0; i < _children.Count; i++) _children[i].MarkMoved();
  }
}
