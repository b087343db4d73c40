namespace Morvane.Game.Foundation.Screens.Controls;

/// <summary>On a button: each click shows the next of some objects, and its number.</summary>
public sealed class ClickSwitchSceneObject : Component {
  private SceneObject? m_current;
  private int index;

  public SceneObject[] Objects = [];
  public Label Textik;

  public void Click() {
    if (Objects.Length == 0) return;
    index %= Objects.Length;
    SetSceneObject(Objects[index]);
    Textik.Text = $"{index++}";
  }

  public void SetSceneObject(SceneObject sceneObject) {
    if (m_current != null) m_current.Active = false;
    m_current = sceneObject;
    sceneObject.Active = true;
  }

  protected override void OnFirstFrame() => Get<Button>()!.Click.Add(Click);
}
