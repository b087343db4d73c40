namespace Morvane.Game.Tournaments;

/// <summary>What the player has to do with the tournaments at the moment.</summary>
public sealed class SocialState {
  public ESocialState state { get; private set; }

  public bool IsIdle => state == ESocialState.IDLE;
  public bool IsSelecting => state == ESocialState.SELECTING;
  public bool IsRunning => state == ESocialState.RUNNING;
  public bool IsFinished => state == ESocialState.FINISHED;

  public void SwitchState(ESocialState newState) {
    if (state == newState) return;
    state = newState;
    SocialEvents.ON_STATE_CHANGED.Dispatch(newState);
  }

  public void Update() {
    if (state == ESocialState.NOT_INITIALIZED) SwitchState(ESocialState.IDLE);
  }
}

public enum ESocialState {
  NOT_INITIALIZED = 0,
  /// <summary>He is elsewhere in the game.</summary>
  IDLE = 1,
  /// <summary>The selection is open, or was the last that he saw of them.</summary>
  SELECTING = 2,
  /// <summary>He is at a tournament's machine.</summary>
  RUNNING = 3,
  /// <summary>And its time is up.</summary>
  FINISHED = 4,
}
