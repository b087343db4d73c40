/*
 * Keeps a card in step with the chosen building. SetInfo is called in every frame: when the card
 * has just come up or the record is another one, it takes the record and its definition, writes
 * the title, lets the derived card prepare itself through FirstSetOnChange and plays a small pop;
 * after that it always calls RefreshView. OnEnable and SetInfo work together through m_FirstSet. A
 * derived card that overrides OnCreate must call the base, or the sell and info buttons do
 * nothing.
 */
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;

namespace Morvane.Game.City.Cards;

/// <summary>The card beside the chosen building. Its place is its upper left corner.</summary>
public abstract class AInfoBoxBuilding : Component {
  /// <summary>
  /// Raised by OnEnable and lowered by the next SetInfo, so that a card which comes up again for
  /// the same building is still set up from the start; comparing records alone would miss that.
  /// </summary>
  private bool m_FirstSet;

  public Label _TittleText;
  public Button _SellButton, _MoreInfoButton;

  /// <summary>All that is seen of it.</summary>
  public SceneObject Card;

  /// <summary>
  /// Set by SetInfo alone. Before its first call there is no record, and m_SelectedUniqId can't be
  /// read.
  /// </summary>
  protected BuildingVO m_BuildingVo { get; private set; }
  protected BuildingDefinition m_BuildingDefinition { get; private set; }
  protected string m_SelectedUniqId => m_BuildingVo.UniqId;

  public virtual float GetWidth() => 200;

  /// <summary>In every frame while it is shown.</summary>
  public void SetInfo(string uniqId) {
    var record = BuildingFactory.GetVO<BuildingVO>(uniqId)!;
    // Records are compared as objects, so a new object with the same id also counts as a change. A
    // new level in the same record does not; RefreshView has to notice that.
    if (m_FirstSet || record != m_BuildingVo) {
      (m_FirstSet, m_BuildingVo, m_BuildingDefinition) = (false, record, BuildingFactory.DefinitionOf(record));
      _TittleText.Text = m_BuildingDefinition._Tittle;
      // Comes after the record and definition are set, because derived cards look up their own
      // records by m_SelectedUniqId here.
      FirstSetOnChange();
      // Brings a pop that is still running to its end before the next one starts on the same
      // object, so that quick changes of building don't leave the card at a size in between.
      Tweens.Kill(Card, complete: true);
      Card.ScaleFrom(.8f, .25).Ease(Eases.OutBack);
    }
    RefreshView();
  }

  public void MoreInfoBuilding() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<MoreInfoBuildingPopUpView>(view => view.SetParams(m_BuildingDefinition, m_BuildingVo));
  }

  public void SellBuilding() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<SellBuildingPopUpView>(view => view.SetParams(m_SelectedUniqId));
  }

  /// <summary>It has just come up, or for another building.</summary>
  protected abstract void FirstSetOnChange();

  /// <summary>
  /// A ruin can't be sold, whatever its definition allows.
  /// </summary>
  protected virtual void RefreshView() => _SellButton.Object.Active = !m_BuildingVo.IsDestoroyed && m_BuildingDefinition._CanSell;

  protected override void OnCreate() {
    _SellButton.Click.Add(SellBuilding);
    _MoreInfoButton.Click.Add(MoreInfoBuilding);
  }

  protected override void OnEnable() => m_FirstSet = true;
}
