namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>What a machine goes through, as its scenery feels it.</summary>
public enum Mood {
  Idle,
  Spin,
  /// <summary>The last reel runs on alone.</summary>
  Tense,
  /// <summary>Lines are on show; great ones from <see cref="Moods.GreatWin"/> bets on.</summary>
  Win, Great,
  /// <summary>A big win is about to be celebrated.</summary>
  LeadIn,
  /// <summary>A win waits to be collected.</summary>
  Collect,
  /// <summary>A feature game, while nothing else goes on in it.</summary>
  Feature,
}

public static class Moods {
  public const float GreatWin = 5;

  public static Mood Mood(this MasterEngine engine) => engine switch {
    { WinLinesAnimator.IsLeadingIn: true } => Scenery.Mood.LeadIn,
    { Rejoices: true } => Scenery.Mood.Win,
    { IsShowingWin: true, WinShow.Lines.Count: > 0 } => engine.WinShow.Bets >= GreatWin ? Scenery.Mood.Great : Scenery.Mood.Win,
    { IsSpinning: true, IsLastReelTense: true } => Scenery.Mood.Tense,
    { IsFeatureSpin: true } => Scenery.Mood.Feature,
    { IsSpinning: true } => Scenery.Mood.Spin,
    { IsWin: true, CurrentWin: > 0 } => Scenery.Mood.Collect,
    _ => Scenery.Mood.Idle,
  };

  public static bool IsGlad(this Mood mood) => mood is Scenery.Mood.Win or Scenery.Mood.Great or Scenery.Mood.LeadIn or Scenery.Mood.Collect;
}
