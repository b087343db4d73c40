/*
 * Tests the current screen or machine against a piece of a name, in which case counts. IsTrue
 * first rules out moments when there is nothing to ask, then Type picks one of two tests or its
 * opposite.
 */
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.App.Sound;

/// <summary>Where in the game something may happen.</summary>
public sealed class NotifCondition {
  public EConditionType Type;

  /// <summary>Part of the name of a screen's class, or of a machine's id.</summary>
  public string Value = "";
  public bool AllowPopups;

  public enum EConditionType {
    IsScreen = 0,
    IsNotScreen = 1,
    IsSlotDef = 2,
    IsNotSlotDef = 3,
  }

  public bool IsTrue() {
    ScreenHolder screens = ScreenHolder.Instance;
    // This comes before the negated kinds, so they are false too while the screens don't exist or
    // an unwanted popup is open.
    if (screens == null || LevelScreenView.Instance == null || !AllowPopups && screens._openedPopups.Count > 0) return false;
    return Type switch {
      EConditionType.IsScreen => IsOnScreen,
      EConditionType.IsNotScreen => !IsOnScreen,
      EConditionType.IsSlotDef => IsAtMachine,
      EConditionType.IsNotSlotDef => !IsAtMachine,
      _ => true,
    };
  }

  private bool IsOnScreen => ScreenHolder.Instance._currentScreenItem?.ScreenName.Contains(Value) == true;

  /// <summary>
  /// Without a running engine the player is at no machine, which makes IsNotSlotDef true.
  /// </summary>
  private bool IsAtMachine =>
    LevelScreenView.Instance.CurrentLevelEngine != null && LevelScreenView.Instance._CurrentSlotsDefinition._SlotId.Contains(Value);
}
