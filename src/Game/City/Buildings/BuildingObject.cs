namespace Morvane.Game.City.Buildings;

/// <summary>Something that takes room in a street, and glides to where it is sent. Its place is the middle of its foot.</summary>
public class BuildingObject : Component {
  private const float ShareOfWay = 1f / 6, Arrived = .01f;

  private bool m_SetOnlyLogicPosition, m_TweeningEnable;
  private float m_PositionXDefault, m_LogicPositionX;

  /// <summary>Where it comes to rest.</summary>
  public float RestingX => m_TweeningEnable ? m_LogicPositionX : Object.At.X;

  public float Width() => Object.Size.X;

  public float Height() => Object.Size.Y;

  /// <summary>While it makes way for another, this is where it is going; otherwise where it is.</summary>
  public float PositionX() => m_SetOnlyLogicPosition ? m_LogicPositionX : Object.At.X;

  public float LeftX() => PositionX() - Width() / 2;

  public float RightX() => PositionX() + Width() / 2;

  /// <summary>Where it stood before it was pushed.</summary>
  public float PositionXDefault() => m_PositionXDefault;

  public void SetPositionX(float positionX, bool tweening) {
    (m_LogicPositionX, m_TweeningEnable) = (positionX, tweening);
    if (!tweening) Object.At = Object.At with { X = positionX };
  }

  public void SetPositionToDefault(bool tweening) => SetPositionX(m_PositionXDefault, tweening);

  public void MakeDefaultPosition() => m_PositionXDefault = m_LogicPositionX = RestingX;

  public void SetOnlyLogicPosition(bool enabled) => m_SetOnlyLogicPosition = enabled;

  protected override void OnFrame() {
    if (!m_TweeningEnable) return;
    float way = m_LogicPositionX - Object.At.X;
    if (Math.Abs(way) < Arrived) SetPositionX(m_LogicPositionX, tweening: false);
    else Object.At += new Vector2(way * ShareOfWay, 0);
  }
}
