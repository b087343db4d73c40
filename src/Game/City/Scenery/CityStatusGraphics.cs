using Morvane.Game.City.Status;

namespace Morvane.Game.City.Scenery;

/// <summary>Changes pictures, and shows or hides things, by the city's status.</summary>
public sealed class CityStatusGraphics : Component {
  public enum Compare { GREAT, LESS, EQUALS, GREAT_EQ, LESS_EQ }

  private bool m_OverrideCityStatus, _waitsForPaint;

  /// <summary>Of two entries for the same thing the later one holds.</summary>
  public List<SpriteOverride> View = [];

  /// <summary>The status that <see cref="TestViewCityStatus"/> shows.</summary>
  public int _TestOverrideCityStatus = 1;

  public bool IsConditionTrue(int level, Compare compareOperator) {
    int status = m_OverrideCityStatus ? _TestOverrideCityStatus : ProfileHelper.GetCityStatus()._Status;
    return compareOperator switch {
      Compare.GREAT => status > level,
      Compare.LESS => status < level,
      Compare.EQUALS => status == level,
      Compare.GREAT_EQ => status >= level,
      Compare.LESS_EQ => status <= level,
      _ => false,
    };
  }

  public void RefreshCityStatus() {
    var (wanted, shown) = (default(Picture), default(Picture));
    foreach (var entry in View)
      if (entry.SpriteSource != null && IsConditionTrue(entry.Level, entry.CompareOperator))
        (wanted, shown) = (entry.SpriteSource, entry.Shown);
    // What is seen stays until its successor is painted.
    _waitsForPaint = !m_OverrideCityStatus && shown != null && !ScreenHolder.Instance.IsLoading && !wanted!.IsReady;
    if (_waitsForPaint) return;
    foreach (var entry in View) entry.Apply(IsConditionTrue(entry.Level, entry.CompareOperator));
  }

  /// <summary>Shows another status than the player's, to look at it.</summary>
  /// <param name="allComponents">So do the others of this kind on the same object.</param>
  public void TestViewCityStatus(bool allComponents = true) {
    m_OverrideCityStatus = true;
    RefreshCityStatus();
    m_OverrideCityStatus = false;
    if (!allComponents) return;
    foreach (var other in Object.AllInChildren<CityStatusGraphics>(inactive: true).Where(other => other != this && other.Object == Object)) {
      other._TestOverrideCityStatus = _TestOverrideCityStatus;
      other.TestViewCityStatus(allComponents: false);
    }
  }

  protected override void OnEnable() => RefreshCityStatus();

  protected override void OnFirstFrame() {
    var bar = CityStatusProgressSingleton.Instance._CityStatusProgress;
    bar.LEVEL_UP_START.Add(RefreshCityStatus);
    // The status can rise again while the spark is on its way.
    bar.LEVEL_UP_END.Add(RefreshCityStatus);
  }

  protected override void OnFrame() {
    if (_waitsForPaint) RefreshCityStatus();
  }

  public sealed class SpriteOverride {
    public Compare CompareOperator = Compare.GREAT_EQ;
    public int Level;

    /// <summary>These take the picture.</summary>
    public Image? Image;
    public Strip? Strip;
    public Picture? SpriteSource;

    /// <summary>Is shown or hidden as wanted, and the other way while the condition fails.</summary>
    public SceneObject? Object;
    public bool Visible = true;

    /// <summary>Leaves the object as it is while the condition fails.</summary>
    public bool AllowOverride;

    public Picture? Shown => Image != null ? Image.Picture : Strip != null ? Strip.Picture : null;

    public void Apply(bool holds) {
      if (Object != null && (holds || !AllowOverride)) Object.Active = holds == Visible;
      if (!holds) return;
      if (Strip != null) Strip.Picture = SpriteSource;
      if (Image == null) return;
      Image.Picture = SpriteSource;
      if (!Image.Cover) Image.SetNativeSize();
    }
  }
}
