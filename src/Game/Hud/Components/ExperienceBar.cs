using System.Globalization;

namespace Morvane.Game.Hud.Components;

/// <summary>How much of a level is done. The percentage stands twice, so that it can change its colour where the bar has reached it.</summary>
public abstract class ExperienceBar(float fullWidth) : Component {
  private const float FillSeconds = .3f, MaskHeight = 32, Spare = .001f;

  private float _progressLastValue;

  public Label ExperienceText, ExperienceText2;
  public Image ProgressBar;
  public SceneObject Mask;

  /// <param name="animateFromZero">Empties the bar first, for a level that has just begun.</param>
  public void Refresh(float progress, bool animateFromZero) {
    progress = Math.Clamp(progress, 0, 1);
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

  /// <summary>Whoever holds the bar may have told it the progress before.</summary>
  protected override void OnCreate() => Refresh(_progressLastValue, animateFromZero: true);

  private void Show(float progress) {
    ProgressBar.FillAmount = progress;
    Mask.Size = new(fullWidth * progress, MaskHeight);
    Span<char> text = stackalloc char[16];
    // Rounded down: 100% is a level that is done.
    text.TryWrite(CultureInfo.InvariantCulture, $"{(int)(progress * 100 + Spare)}%", out int length);
    ExperienceText.Write(text[..length]);
    ExperienceText2.Write(text[..length]);
  }
}
