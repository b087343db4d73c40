using Morvane.Game.Lobby.Menu;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Offers;

/// <summary>A special offer: its popup, how long it stands, and when it may come.</summary>
/// <param name="groups">It may come when all conditions of one group hold; null lets it come always.</param>
public sealed class SpecialOfferDefinition(string specialOfferId, Condition[][]? groups, Type screen, float timeDuration, bool continueAction) {
  public SpecialOfferDefinition(string specialOfferId, Condition[] conditions, Type screen, float timeDuration, bool continueAction)
    : this(specialOfferId, groups: [conditions], screen, timeDuration, continueAction) { }

  public SpecialOfferDefinition(string specialOfferId, Condition condition, Type screen, float timeDuration, bool continueAction)
    : this(specialOfferId, conditions: [condition], screen, timeDuration, continueAction) { }

  public string SpecialOfferId { get; } = specialOfferId;
  public Condition[][]? Condition { get; } = groups;
  public Type Screen { get; } = screen;

  /// <summary>Seconds for which the offer can be opened again; 0 when it is seen only once.</summary>
  public float TimeDuration { get; } = timeDuration;

  /// <summary>Whether it still comes after another offer that the same moment brought.</summary>
  public bool ContinueAction { get; } = continueAction;

  /// <summary>The full screens on which a timed offer stands.</summary>
  public Type[] allowedScreens { get; private set; } = [typeof(MainMenuScreenView), typeof(LevelScreenView)];

  public bool IsAllowedOn(ScreenItem? screen) => screen?.Screen != null && Array.IndexOf(allowedScreens, screen.Screen.GetType()) >= 0;

  public SpecialOfferDefinition SetRunningScreensOverride(params Type[] screens) {
    allowedScreens = screens;
    return this;
  }
}
