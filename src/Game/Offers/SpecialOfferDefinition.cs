using Morvane.Game.Offers.Conditions;

namespace Morvane.Game.Offers;

/// <summary>A special offer: its popup, how long it stands, and when it may come.</summary>
public sealed class SpecialOfferDefinition(
  string specialOfferId, string screen, float timeDuration, params Condition[] conditions
) {
  public string _SpecialOfferId = specialOfferId;
  /// <summary>The offer may come when all conditions of one of these groups hold.</summary>
  public Condition[][] _Condition = [conditions];
  /// <summary>The name of the popup's view.</summary>
  public string Screen = screen;
  /// <summary>Seconds for which the offer can be opened again; 0 when it is seen only once.</summary>
  public float _TimeDuration = timeDuration;
  /// <summary>Whether it still comes after another offer that the same event brought.</summary>
  public bool _ContinueAction;
  /// <summary>The views of the full screens on which the offer can be opened again.</summary>
  public string[] allowedScreens = ["MainMenuScreenView", "LevelScreenView"];

  public string SpecialOfferId => _SpecialOfferId;
  public float TimeDuration => _TimeDuration;
  public bool ContinueAction => _ContinueAction;
}
