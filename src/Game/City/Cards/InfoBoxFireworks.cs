/*
 * Ties two sliders to the FireworksBuildingVO of the chosen building. FirstSetOnChange loads the
 * record into them, and RefreshView reads them in every frame, writing and saving only when a
 * value differs. _FireworksSlider sets Synchronization and _FireworksTimeSlider sets TimeInterval,
 * which is also the upper end of the first.
 */
using Morvane.Game.City.Rules;

namespace Morvane.Game.City.Cards;

/// <summary>Sets how often a decoration's fireworks go off, and on which beat.</summary>
public sealed class InfoBoxFireworks : AInfoBoxBuilding {
  private FireworksBuildingVO? m_FireworksBuildingVO;

  public Slider _FireworksSlider, _FireworksTimeSlider;
  public Label _FireworksSliderText, _FireworksTimeSliderText;

  protected override void FirstSetOnChange() {
    // Null when the building has no such record; then the sliders are left as they are, and
    // RefreshView writes nothing.
    m_FireworksBuildingVO = BuildingFactory.GetVO<FireworksBuildingVO>(m_SelectedUniqId);
    if (m_FireworksBuildingVO is not { } record) return;
    _FireworksSlider.Most = _FireworksTimeSlider.Value = record.TimeInterval;
    _FireworksSlider.Value = record.Synchronization;
    ShowValues();
  }

  protected override void RefreshView() {
    base.RefreshView();
    // Must come before the values are read, because Value is held within the limits. With an
    // interval lowered from 8 to 4, a delay of 6 is read as 4, and both go into the record
    // together.
    _FireworksSlider.Most = _FireworksTimeSlider.Value;
    var set = (_FireworksSlider.Value, _FireworksTimeSlider.Value);
    // Without this check the profile would be saved in every frame. A stored value outside the
    // slider's range also differs from what is read, and is replaced by the nearest one allowed.
    if (m_FireworksBuildingVO is not { } record || (record.Synchronization, record.TimeInterval) == set) return;
    (record.Synchronization, record.TimeInterval) = set;
    UserModel.Instance.UserProfileVo.Save(byPlayer: true);
    ShowValues();
  }

  private void ShowValues() {
    _FireworksSliderText.Text = $"DELAY:{_FireworksSlider.Value} s";
    _FireworksTimeSliderText.Text = $"SPEED:{_FireworksTimeSlider.Value} s";
  }
}
