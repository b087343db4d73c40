using System.Collections;

namespace Morvane.Game.Bonus.Gamble;

/// <summary>One card of the gamble: it flies in with its back up, waits for a guess and turns over.</summary>
public sealed class CardItemScript : Component {
  public const int BACK = 0, RED1 = 1, RED2 = 2, BLACK1 = 3, BLACK2 = 4;

  private const double FlySeconds = .3, BlinkSeconds = .2;
  private const double LiftSeconds = .3, LiftLonger = .15, HoldSeconds = .1, HoldLonger = .08, SnapSeconds = .05, LieSeconds = .14;
  private const double DropSeconds = .12;
  private const float LargeScale = 1.5f, PaleSaturation = .8f, Lifted = 38, DropHeight = 12;
  private static readonly Vector2 Deck = new(160, 400);

  private Vector2 _place;
  private float _turn;

  public Image Face;
  public Picture CardBackSprite, CardRed1Sprite, CardRed2Sprite, CardBlack1Sprite, CardBlack2Sprite;

  /// <summary>Shines behind the card that is to be guessed.</summary>
  public SceneObject Waiting;

  public int _cardType { get; private set; }

  private bool _isBlinking => Waiting.Active;

  public static bool IsRed(int cardType) => cardType is RED1 or RED2;

  public void SetItemType(int type) {
    _cardType = type;
    Face.Picture = type switch {
      BACK => CardBackSprite,
      RED1 => CardRed1Sprite,
      RED2 => CardRed2Sprite,
      BLACK1 => CardBlack1Sprite,
      BLACK2 => CardBlack2Sprite,
      _ => Face.Picture,
    };
  }

  public void SetAlpha(float alpha) => Face.Alpha = alpha;

  public void ClearBlinking() => (Waiting.Active, Face.Grade.Saturation) = (false, 1);

  public void Hide() {
    Tweens.Kill(Object);
    Object.Active = false;
    ClearBlinking();
    Object.LocalAngles = Vector3.Zero;
    SetItemType(BACK);
  }

  /// <summary>Comes from the deck and lies down in the middle, large and back up.</summary>
  public IEnumerator FlyIn() {
    Object.Active = true;
    Object.At = Vector2.Zero;
    Object.LocalScale = new(LargeScale, LargeScale, 1);
    Object.MoveFrom(Deck, FlySeconds);
    SetAlpha(0);
    Tweens.Value(0, 1, FlySeconds / 3, SetAlpha, Object);
    Object.LocalTurn = -180;
    yield return Object.TurnTo(0, FlySeconds);
    Waiting.Active = true;
  }

  /// <summary>Lifts an edge first, and the longer the more is at stake.</summary>
  public IEnumerator TurnOver(int type, int rung, Action onFaceSeen) {
    ClearBlinking();
    yield return Turn(0, Lifted, LiftSeconds + LiftLonger * rung).Ease(Eases.InOutSine);
    yield return Wait.Seconds(HoldSeconds + HoldLonger * rung);
    SoundModelNew.Instance.Play(AudioConstants.RiskGame_CardFlip);
    yield return Turn(Lifted, 90, SnapSeconds).Ease(Eases.InQuad);
    SetItemType(type);
    onFaceSeen();
    yield return Turn(90, 0, LieSeconds).Ease(Eases.OutBack);
  }

  /// <summary>It was the wrong one.</summary>
  public void Drop() => Object.MoveYTo(Object.At.Y - DropHeight, DropSeconds).Ease(Eases.InQuad);

  /// <summary>Makes room for the next card: it goes to where the layout has put it.</summary>
  public void StepAside() {
    Object.MoveTo(_place, FlySeconds);
    Object.ScaleTo(1, FlySeconds);
    Object.TurnTo(_turn, FlySeconds);
  }

  protected override void OnCreate() => (_place, _turn) = (Object.At, Object.LocalTurn);

  protected override void OnFrame() {
    if (_isBlinking) Face.Grade.Saturation = (long)(Clock.Now / BlinkSeconds) % 2 == 0 ? PaleSaturation : 1;
  }

  private Tween Turn(float from, float to, double seconds) =>
    Tweens.Value(from, to, seconds, angle => Object.LocalAngles = new(0, angle, 0), Object);
}
