using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Hud.TopBar;

/// <summary>Hangs below the gems and shows how well the present bet earns them. It comes by itself whenever the player changes the bet.</summary>
public sealed class ExtraCurrencyInfoPanel : Component {
  private const double OpenSeconds = .5, FillSeconds = .4;
  private const float LeastFill = .25f;

  public Image EarnExtraCurProgress;

  private bool _isShown;
  private Button[] _betButtons = [];

  /// <summary>Follows the bet buttons of a machine that was just opened.</summary>
  public void ExtraCurrencyEnable() {
    ExtraCurrencyDisable();
    var engine = LevelScreenView.Instance.CurrentLevelEngine;
    if (engine == null) return;
    var bar = engine.ListaBot;
    _betButtons = [bar.BetMinusButton, bar.BetPlusButton.BlusBetBonusButton, bar.BetPlusButton.BlusSpecialBetButton];
    foreach (Button button in _betButtons) button.Click.Add(OnBetChange);
  }

  public void ExtraCurrencyDisable() {
    ResetToDefaultState();
    foreach (Button button in _betButtons) button.Click.Remove(OnBetChange);
    _betButtons = [];
  }

  private void ResetToDefaultState() {
    _isShown = false;
    Tweens.Kill(Object);
    Tweens.Kill(this);
    Object.Active = false;
  }

  public void ShowHide() {
    if (_isShown) Hide();
    else Show();
    RefreshProgress(quick: true);
  }

  /// <summary>Shows the panel, or keeps it for as long again.</summary>
  public void Show() {
    Tweens.Kill(this);
    Tweens.Pause(AllDefinitions.Onboarding.SHOW_DURATION_EXTRA_CURRENCY_INFO, this).OnComplete(Hide);
    if (_isShown) return;
    _isShown = true;
    Tweens.Kill(Object);
    Object.Active = true;
    Object.LocalScale = new(0, 0, 1);
    Object.ScaleTo(1, OpenSeconds).Ease(Eases.OutBack);
  }

  public void Hide() {
    Tweens.Kill(this);
    if (!_isShown) return;
    _isShown = false;
    Tweens.Kill(Object);
    Object.ScaleTo(0, OpenSeconds).Ease(Eases.OutQuart).OnComplete(() => Object.Active = false);
  }

  protected override void OnCreate() => Object.Active = false;

  private void OnBetChange() {
    if (AllDefinitions.Onboarding.ExtraCurrencyGainInfoExcludeSlots.Contains(LevelScreenView.Instance._CurrentSlotsDefinition._SlotId)) return;
    Show();
    RefreshProgress(quick: false);
  }

  private void RefreshProgress(bool quick) {
    Image bar = EarnExtraCurProgress;
    Tweens.Kill(bar);
    if (quick) bar.FillAmount = Earnings();
    else Tweens.To(() => bar.FillAmount, fill => bar.FillAmount = fill, Earnings(), FillSeconds, bar);
  }

  /// <summary>Where the bet stands among those of the player's level.</summary>
  private static float Earnings() {
    var engine = LevelScreenView.Instance.CurrentLevelEngine;
    if (engine == null) return 1;
    string slotId = LevelScreenView.Instance._CurrentSlotsDefinition._SlotId;
    var bets = ProfileHelper.GetAcutalBetListWithoutSuperBet(ProfileHelper.GetPlayerLevel(), slotId);
    int position = bets.IndexOf(engine.Bet);
    if (IsProgressOverride() || position < 0 || bets.Count == 1) return 1;
    return Math.Max(LeastFill, position / (bets.Count - 1f));
  }

  /// <summary>In a tournament every bet earns all.</summary>
  private static bool IsProgressOverride() => LevelScreenView.Instance._CurrentSlotsDefinition._SlotId.Contains("Social");
}
