namespace Morvane.Game.Effects.Sequences;

/// <summary>Does something to its pictures, one after the other, in steps of a sixtieth of a second.</summary>
public abstract class FrameSequence : Component {
  private const float Flash = 2.5f;

  public Image[] sprites = [];

  private double _due;
  private int _waited, _revealed;
  private bool _isShowing;

  /// <summary>Begins anew.</summary>
  public virtual void Show() {
    (_isShowing, _waited, _revealed) = (true, 0, 0);
    Reset();
  }

  public void Hide() {
    _isShowing = false;
    Reset();
  }

  /// <summary>Puts the pictures as they are before the first step.</summary>
  public abstract void Reset();

  protected abstract void Step();

  protected override void OnFrame() {
    for (_due += Clock.Delta / Clock.Step; _due >= 1; _due--)
      if (_isShowing) Step();
  }

  /// <summary>One step of bringing the pictures up, each with a flash that halves from step to step.</summary>
  /// <param name="pause">Steps between two pictures.</param>
  protected void Reveal(int pause) {
    if (_revealed < sprites.Length && _waited++ == pause) {
      var next = sprites[_revealed++];
      (next.Enabled, next.Grade.Brightness, _waited) = (true, Flash, 0);
    }
    for (int i = 0; i < _revealed; i++) sprites[i].Grade.Brightness = (sprites[i].Grade.Brightness + 1) / 2;
  }
}
