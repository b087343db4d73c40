using Morvane.Game.Effects.Sequences;

namespace Morvane.Game.Machines.Books;

/// <summary>Holds a few marks and effects ready, and hands them out to places such as the cells on which books have landed.</summary>
public sealed class BookSelector : Component {
  public SceneObject[] _BookSelector = [];
  public SpriteSheet[] _BookParticle = [];

  private int m_index, m_indexParticle;

  /// <summary>Marks the place, as long as there are marks left.</summary>
  public void AddPosition(SceneObject trans) {
    if (m_index < _BookSelector.Length) Put(_BookSelector[m_index++], trans, keepPlace: false);
  }

  /// <summary>Plays an effect there; when all are in use, the oldest one moves.</summary>
  public void AddEffect(SceneObject trans) {
    var effect = _BookParticle[m_indexParticle];
    m_indexParticle = (m_indexParticle + 1) % _BookParticle.Length;
    Put(effect.Object, trans, keepPlace: true);
    effect.GotoAndPlay(0);
  }

  public void Clear() {
    m_index = m_indexParticle = 0;
    foreach (var thing in _BookSelector.Concat(_BookParticle.Select(effect => effect.Object))) {
      thing.SetParent(Object, keepPlace: false);
      thing.Active = false;
    }
  }

  private static void Put(SceneObject thing, SceneObject place, bool keepPlace) {
    thing.SetParent(place, keepPlace);
    (thing.At, thing.Active) = (Vector2.Zero, true);
  }
}
