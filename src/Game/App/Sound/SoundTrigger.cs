namespace Morvane.Game.App.Sound;

/// <summary>When a layout's sound is played or stopped, and where in the game that may happen.</summary>
public sealed class SoundCondition {
  public EPlayEvent PlayEvent;

  /// <summary>All of them must hold.</summary>
  public List<NotifCondition> PlayConditions = [];

  public enum EPlayEvent {
    OnEnable = 0,
    OnDisable = 1,
    OnClick = 2,
    OnImageChanged = 3,
    /// <summary>The same: one kind of image shows all pictures.</summary>
    OnSpriteChanged = 4,
  }

  public bool IsTrue(EPlayEvent inputEvent) => inputEvent == PlayEvent && PlayConditions.TrueForAll(condition => condition.IsTrue());
}

/// <summary>Lets a layout do something about a sound when something happens to the object on which this stands.</summary>
public abstract class SoundTrigger : Component {
  public SoundCondition Condition = new();

  private Image? _image;
  private Picture? _lastPicture;

  private Picture? Shown => _image == null ? null : _image.Picture;

  public void OnClick() => Check(SoundCondition.EPlayEvent.OnClick);

  protected abstract void Act();

  protected override void OnCreate() {
    if (Get<Button>() is { } button) button.Click.Add(OnClick);
    _image = Get<Image>();
    _lastPicture = Shown;
  }

  protected override void OnEnable() => Check(SoundCondition.EPlayEvent.OnEnable);

  protected override void OnDisable() => Check(SoundCondition.EPlayEvent.OnDisable);

  protected override void OnFrame() {
    if (Condition.PlayEvent < SoundCondition.EPlayEvent.OnImageChanged || Shown == _lastPicture) return;
    bool isFirst = _lastPicture is null;
    _lastPicture = Shown;
    if (!isFirst) Check(Condition.PlayEvent);
  }

  private void Check(SoundCondition.EPlayEvent happened) {
    if (Condition.IsTrue(happened)) Act();
  }
}
