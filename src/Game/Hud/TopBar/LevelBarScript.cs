using System.Globalization;
using System.Numerics;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Profile;

namespace Morvane.Game.Hud.TopBar;

/// <summary>
/// The player's level, and how much of it is done. The percentage stands twice, so that it can change its colour where the bar has reached
/// it.
/// </summary>
public sealed class LevelBarScript : Component {
  private const float FillSeconds = .3f;
  private static readonly Vector2 FullMask = new(135, 32);

  public Label LevelText, ExperienceText, ExperienceText2;
  public Image ProgressBar;
  public SceneObject Mask;

  private float _progressLastValue;

  /// <param name="animateFromZero">Empties the bar first, for a level that has just begun.</param>
  public void Refresh(bool animateFromZero) {
    float progress = ProfileHelper.LastLevelUpInfo.IsLevelUp ? 1 : Math.Clamp(ProfileHelper.GetLevelProgress(), 0, 1);
    if (animateFromZero) Empty();
    if (progress == _progressLastValue) return;
    _progressLastValue = progress;
    Tweens.Kill(this);
    Tweens.To(() => ProgressBar.FillAmount, Show, progress, FillSeconds, this);
  }

  public void Empty() {
    Tweens.Kill(this);
    _progressLastValue = 0;
    Show(0);
  }

  protected override void OnCreate() => Empty();

  private void Show(float progress) {
    ProgressBar.FillAmount = progress;
    Mask.Size = FullMask with { X = FullMask.X * progress };
    Span<char> text = stackalloc char[16];
    text.TryWrite(CultureInfo.InvariantCulture, $"{progress * 100:0.00}%", out int length);
    ExperienceText.Write(text[..length]);
    ExperienceText2.Write(text[..length]);
  }
}
