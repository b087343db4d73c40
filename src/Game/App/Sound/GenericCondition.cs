using Morvane.Game.Slots.Engine;

namespace Morvane.Game.App.Sound;

/// <summary>Whether the player is at one of some places. Where that can't be told, the answer is <see cref="ConditionLogic"/>.</summary>
public class GenericCondition {
  public ECondition Condition;

  /// <summary>False turns the question round.</summary>
  public bool ConditionLogic = true;

  public enum ECondition {
    None = 0,
    Screen = 1,
    Level = 2,
  }

  public virtual void Init() => Condition = ECondition.None;

  public virtual bool IsTrue() => ConditionLogic;

  protected bool IsAmong(List<string> places, string? place) => place is null ? ConditionLogic : places.Contains(place) == ConditionLogic;
}

public sealed class ScreenCondition : GenericCondition {
  /// <summary>The names of their classes.</summary>
  public List<string> Screens = [];

  public override void Init() => Condition = ECondition.Screen;

  public override bool IsTrue() =>
    IsAmong(Screens, ScreenHolder.Instance == null ? null : ScreenHolder.Instance._currentScreenItem?.ScreenName);
}

public sealed class LevelCondition : GenericCondition {
  /// <summary>The layouts of machines.</summary>
  public List<string> Levels = [];

  public override void Init() => Condition = ECondition.Level;

  public override bool IsTrue() =>
    IsAmong(Levels, LevelScreenView.Instance == null ? null : LevelScreenView.Instance._CurrentSlotsDefinition?._LevelPrefabId);
}
