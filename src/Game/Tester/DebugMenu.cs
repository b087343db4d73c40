/*
 * Runs the debug panel: its handle opens and closes it, and its fields and buttons force spins or
 * steer live events. Clicks are bound while the component is enabled, and the text fields once, on
 * creation. Input passes through `Read`, which refuses bad numbers before anything is started.
 * Spins go to `LevelEngineBoss`, events to the `ILiveOpsDebug` service if there is one.
 */
using System.Globalization;
using Morvane.Game.App.Device;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Locator;
using Morvane.Game.Foundation.Screens.Controls;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Tester.Widgets;

namespace Morvane.Game.Tester;

/// <summary>The handle at the window's edge, the panel that it opens, and on that the forced spins and the live events.</summary>
public sealed class DebugMenu : Component {
  private const double OpenSeconds = .22;

  /// <summary>
  /// Must change together with `m_DebugMenu.Active`, as the handle toggles by this field and not by
  /// the panel.
  /// </summary>
  private bool m_Enabled;

  public Button m_DebugButton;
  public SceneObject m_DebugMenu, Board;
  public SaveMouseDown CloseKey;

  public TextField m_MultiplierValue;
  public Button m_MultiplierButton, m_FeatureButton;

  public Button m_LiveOpsLeft, m_LiveOpsRight, m_DurationSet;
  public TextField m_DurationInput;

  private static ILiveOpsDebug? LiveOps => ServiceLocator.TryGet<ILiveOpsDebug>();

  /// <summary>
  /// Built anew on each access. Removing still works with the fresh delegates, because delegates
  /// for the same method on the same object are equal.
  /// </summary>
  private (Signal Click, Action Handler)[] Handlers => [
    (m_DebugButton.Click, OnDebugButtonClicked), (CloseKey.CLICK, Close), (m_LiveOpsLeft.Click, OnLiveOpsLeftClicked),
    (m_LiveOpsRight.Click, OnLiveOpsRightClicked), (m_DurationSet.Click, OnDurationSet), (m_MultiplierButton.Click, OnMultiplierClicked),
    (m_FeatureButton.Click, OnFeatureClicked),
  ];

  public void OnDebugButtonClicked() {
    m_DebugMenu.Active = m_Enabled = !m_Enabled;
    if (!m_Enabled) return;
    SoundModelNew.Instance.Play(AudioConstants.Click_sound);
    // Brings a running move to its end first; otherwise the new one would take a halfway position
    // for the board's resting place.
    Tweens.Kill(Board, complete: true);
    // As quick on the eye, however fast the game runs.
    Board.MoveFrom(new(60, 0), OpenSeconds * Clock.Scale).Ease(Eases.OutBack);
    Tweens.Value(0, 1, OpenSeconds * Clock.Scale / 2, opacity => m_DebugMenu.Opacity = opacity, Board);
  }

  /// <summary>Clears the view for what was just asked for.</summary>
  public void Close() => m_DebugMenu.Active = m_Enabled = false;

  public void OnLiveOpsLeftClicked() => LiveOps?.PreviousDebugEvent();

  public void OnLiveOpsRightClicked() => LiveOps?.NextDebugEvent();

  public void OnDurationSet() {
    // An empty field means 0, whereas a bad number gives null and stops here, as does a missing
    // service.
    if ((m_DurationInput.Text == "" ? 0 : Read(m_DurationInput, "LIVEOPS Debug duration")) is not { } minutes
      || LiveOps is not { } events) return;
    // The field is in minutes, the service gets a sixtieth of it: 90 becomes 1.5.
    events.DebugDuration = minutes / 60;
    events.ChooseEvent();
  }

  public void OnMultiplierClicked() {
    // Reads before closing, so a refused field stays in view. Unlike the duration, an empty
    // multiplier is refused.
    if (Read(m_MultiplierValue, "Slot: multiplier") is not { } multiplier) return;
    Close();
    LevelEngineBoss.Instance.SpinFor(multiplier);
  }

  /// <summary>
  /// Goes by way of the text field, so a multiplier from code meets the same check as a typed one.
  /// </summary>
  public void SpinFor(string multiplier) {
    m_MultiplierValue.Text = multiplier;
    OnMultiplierClicked();
  }

  public void OnFeatureClicked() {
    Close();
    LevelEngineBoss.Instance.ZadelFeatureHru();
  }

  public void OnDebugChanged() => m_DebugButton.Object.Active = GameModel.debug_mode;

  protected override void OnCreate() {
    // Leaving the field by other means than Enter starts nothing.
    m_MultiplierValue.Left.Add(byEnter => { if (byEnter) OnMultiplierClicked(); });
    m_DurationInput.Left.Add(byEnter => { if (byEnter) OnDurationSet(); });
  }

  protected override void OnEnable() {
    foreach (var (click, handler) in Handlers) click.Add(handler);
    Close();
    OnDebugChanged();
  }

  protected override void OnDisable() {
    foreach (var (click, handler) in Handlers) click.Remove(handler);
  }

  private static float? Read(TextField input, string what) {
    // `float.TryParse` also accepts NaN and Infinity, hence the second check. The decimal sign is
    // a point on any PC, and 1,000 is refused because group separators aren't allowed.
    if (float.TryParse(input.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number))
      return number;
    Log.Error($"{what} - Invalid input = {input.Text}");
    input.Object.Refuse();
    return null;
  }
}
