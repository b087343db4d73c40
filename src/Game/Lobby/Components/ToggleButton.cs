/*
 * Remembers a two-way state and puts the matching picture on the Image whenever a caller sets or
 * flips it.
 */
namespace Morvane.Game.Lobby.Components;

/// <summary>An image with two states, a picture for each.</summary>
public sealed class ToggleButton : Component {
  /// <summary>
  /// Starts true without drawing anything, so a first SwitchState shows SecondSprite.
  /// </summary>
  private bool _firstStateActive = true;

  public Picture? FirstSprite, SecondSprite;

  public void SwitchState() => SetIsFirstStateActive(!_firstStateActive);

  public void SetIsFirstStateActive(bool isFirstStateActive) {
    _firstStateActive = isFirstStateActive;
    Get<Image>()!.Picture = isFirstStateActive ? FirstSprite : SecondSprite;
  }
}
