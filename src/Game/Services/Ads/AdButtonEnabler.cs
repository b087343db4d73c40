namespace Morvane.Game.Services.Ads;

/// <summary>Takes the colour out of a button while there is nothing to watch.</summary>
public sealed class AdButtonEnabler : Component {
  public List<Graphic> m_DynamicMaterials = [];

  public void Enable(bool enable) {
    foreach (Graphic graphic in m_DynamicMaterials)
      if (graphic != null) graphic.Grade.Saturation = enable ? 1 : 0;
  }
}
