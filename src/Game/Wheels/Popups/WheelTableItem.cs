using Morvane.Game.Foundation.Motion.Progress;

namespace Morvane.Game.Wheels.Popups;

/// <summary>A row in the list beside a wheel: a field's number, and what it pays.</summary>
public sealed class WheelTableItem : Component {
  public float _height = 50;

  /// <summary>When its amount lights up.</summary>
  public string LightSound = "";
  public TextHelper _TextHelper;
  public TimeAnimatorEngine _IconDynamicMaterialAnimator;
  public Label _TextNumberLeft;

  /// <summary>Has the colour of the field.</summary>
  public Image Badge;

  public int _Id { get; private set; }
  public long _Currency { get; private set; }

  public Label Amount => _TextHelper.Get<Label>()!;

  public void SetPrize(int id, long coins) {
    (_Id, _Currency, _TextNumberLeft.Text) = (id, coins, $"{id}");
    Object.MoveToLast();
  }

  /// <summary>Leaves the amount empty, for a count from 0.</summary>
  public void ClearAmount() {
    _TextHelper.SetPrefix("$");
    _TextHelper.SetNumber(0);
    _TextHelper.SetText("");
  }

  /// <summary>The row that has won springs out; the others step back.</summary>
  public void ShowResult(bool hasWon) {
    if (!hasWon) Object.ScaleTo(.7f, .5);
    else {
      Object.ScaleXTo(1.5f, 1.35).Ease(Eases.OutElastic);
      Object.ScaleYTo(1.5f, 1).Ease(Eases.OutElastic);
    }
  }
}
