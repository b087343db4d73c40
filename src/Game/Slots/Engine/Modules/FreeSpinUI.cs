namespace Morvane.Game.Slots.Engine.Modules;

/// <summary>Counts the free spins of a feature. It is hidden until they begin, and then comes up to its place in the layout.</summary>
public class FreeSpinUI : Component {
  private const float Below = -800, CountSeconds = .4f;
  private const double SlideSeconds = .5;

  public TextHelper Text;
  public Label? Caption;

  /// <summary>Comes up with every showing, and not only when it was hidden.</summary>
  public bool AlwaysSlides;

  private float height;
  private string caption = "";
  private bool isLast;

  /// <param name="spins">Those that are still to come when the present one is over.</param>
  public void SetSpins(int spins) {
    Text.SetNumberWithAnimation(spins, CountSeconds);
    if (Caption != null) Caption.Text = spins > 0 ? caption : "LAST SPIN";
    if (spins == 0 && !isLast) SoundModelNew.Instance.Play(AudioConstants.Last_spin);
    isLast = spins == 0;
  }

  public void Show() {
    bool slides = AlwaysSlides || !Object.Active;
    Object.Active = true;
    Tweens.Kill(Object);
    Object.At = Object.At with { Y = height };
    if (slides) Object.MoveYFrom(height + Below, SlideSeconds).Named(MasterEngine.TweensId);
  }

  public void Hide() => Object.Active = false;

  protected override void OnCreate() {
    height = Object.At.Y;
    if (Caption != null) caption = Caption.Text;
    Hide();
  }
}
