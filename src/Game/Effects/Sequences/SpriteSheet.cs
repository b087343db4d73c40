using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Effects.Sequences;

/// <summary>Shows pictures one after the other on the object's image.</summary>
public sealed class SpriteSheet : UpdateInEditorCore {
  public Picture[] m_Sprites = [];
  public int _Fps = 30;
  public bool _Loop = true;

  /// <summary>At its end a sheet that doesn't loop shows nothing, or hides its object.</summary>
  public bool _EndFrameDisable, _EndFrameSetActiveFalse;

  /// <summary>-1 starts anywhere.</summary>
  public int _StartFrame;

  /// <summary>Goes back to its start whenever it appears or disappears.</summary>
  public bool AutoStart = true;

  private Image? _image;
  private float _position;
  private int _shown = -1;
  private bool _completed;

  public bool IsSpriteRendererReady() => _image != null && m_Sprites.Length > 0;

  public void GotoAndPlay(int frame) {
    (_completed, _position) = (false, frame);
    SetExactFrame(frame);
  }

  public void GotoAndPlayRandom() => GotoAndPlay(Randomizer.Range(0, m_Sprites.Length));

  public void SetFrame() {
    if (_StartFrame >= 0) GotoAndPlay(_StartFrame);
    else GotoAndPlayRandom();
  }

  public void SetExactFrame(int frame) {
    if (_image != null && frame >= 0 && frame < m_Sprites.Length) (_image.Picture, _image.Enabled, _shown) = (m_Sprites[frame], true, frame);
  }

  protected override void OnCreate() {
    _image = Get<Image>();
    Pictures.Load(m_Sprites.Select(sprite => sprite.Name));
    SetExactFrame(_StartFrame);
  }

  protected override void OnEnable() {
    base.OnEnable();
    if (AutoStart) SetFrame();
  }

  protected override void OnDisable() {
    base.OnDisable();
    if (AutoStart) SetFrame();
  }

  protected internal override void OnUpdate() {
    if (_completed || !IsSpriteRendererReady()) return;
    _position += (float)Clock.Delta * _Fps;
    if (_position >= m_Sprites.Length && _Loop) _position = 0;
    if (_position >= m_Sprites.Length) End();
    else if ((int)_position != _shown) SetExactFrame((int)_position);
  }

  private void End() {
    _completed = true;
    SetExactFrame(m_Sprites.Length - 1);
    // An image without a picture would be a plain rectangle.
    if (_EndFrameDisable) (_image!.Picture, _image.Enabled) = (null, false);
    if (_EndFrameSetActiveFalse) Object.Active = false;
  }
}
