using System.Globalization;
using System.Numerics;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;

namespace Morvane.Game.Hud.Components;

/// <summary>A bar like that of the player's level, for any progress that it is given.</summary>
public sealed class CityLevelBarScript : Component {
  private const double FillSeconds = .3, HeaderDelay = .8, HeaderSeconds = .5;
  private static readonly Vector2 FullMask = new(168, 32);

  private float _progressLastValue;

  public Label ExperienceText, ExperienceText2;
  public Image ProgressBar;
  public SceneObject Mask, LevelUpHeader;

  /// <summary>What <see cref="RefreshView"/> shows.</summary>
  public float _ProgressZmaz = .5f;
  public bool _FromZero;

  public void Refresh(float progress, bool animateFromZero) {
    progress = Math.Clamp(progress, 0, 1);
    if (animateFromZero) Show(_progressLastValue = 0);
    if (progress == _progressLastValue) return;
    _progressLastValue = progress;
    Tweens.Kill(this);
    Tweens.To(() => ProgressBar.FillAmount, Show, progress, FillSeconds, this);
  }

  public void RefreshView() => Refresh(_ProgressZmaz, _FromZero);

  public void ShowLevelUpHeaderAnimation() {
    Tweens.Kill(LevelUpHeader);
    (LevelUpHeader.Active, LevelUpHeader.At, LevelUpHeader.LocalScale) = (true, new(-36, 0), new(0, 1, 1));
    LevelUpHeader.ScaleXTo(1, HeaderSeconds).Ease(Eases.InOutBack).Delay(HeaderDelay);
    LevelUpHeader.MoveXTo(40, HeaderSeconds).Ease(Eases.InOutBack).Delay(HeaderDelay);
  }

  public void HideLevelUpHeaderAnimation() {
    Tweens.Kill(LevelUpHeader);
    Tweens.Kill(this);
    ProgressBar.FillAmount = 0;
    LevelUpHeader.ScaleXTo(0, HeaderSeconds).Ease(Eases.InExpo);
    LevelUpHeader.MoveXTo(-44, HeaderSeconds).Ease(Eases.InExpo).OnComplete(() => {
      LevelUpHeader.Active = false;
      Refresh(0, animateFromZero: true);
    });
  }

  protected override void OnFirstFrame() => RefreshView();

  private void Show(float progress) {
    (ProgressBar.FillAmount, Mask.Size) = (progress, FullMask with { X = FullMask.X * progress });
    ExperienceText.Text = ExperienceText2.Text = string.Create(CultureInfo.InvariantCulture, $"{progress * 100:0.00}%");
  }
}
