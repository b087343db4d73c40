namespace Morvane.Game.Tutorial;

/// <summary>Is asked before any offer whether it has something to show. It has no steps yet, and always answers no.</summary>
public sealed class TutorialManager {
  public static TutorialManager Instance = new();

  public bool ActionEnterToMainScreen() => false;

  public bool ActionEnterToCityScreen() => false;

  public bool ActionEnterToSlotScreen() => false;

  public bool ActionNoCredit() => false;

  /// <summary>The shop has arrived with a gift that is new to the player.</summary>
  public bool ActionShopGift() => false;
}
