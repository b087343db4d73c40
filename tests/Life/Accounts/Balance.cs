using Morvane.Game.App.Profile;
using Morvane.Game.City.Screen;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Hud.TopBar;
using Morvane.Life.Desk;

namespace Morvane.Life.Accounts;

/// <summary>The player's coins and gems, as one of those who should know has them.</summary>
public readonly record struct Balance(long Coins, double Gems) {
  /// <summary>Gems come in fractions, whose sums differ with their order.</summary>
  private const double Crumb = .01;

  public static Balance Held => Of(UserModel.Instance.UserProfileVo);

  public static Balance Stored => Of(SimpleLocalStorage.Get<UserProfileVo>(UserModel.USER_PROFILE_VO_KEY)!);

  /// <summary>In the city's own panels, or in the top bar.</summary>
  public static Balance Shown => Sight.Screen is CityBuilderScreenView city
    ? new(Sight.Amount(city.CurrencyPanelAnimator._VirtualCurrencyText),
      Sight.Amount(city.Object.GetInChildren<ExtraCurrencyPanel>(inactive: true)!._VirtualCurrencyText))
    : new(Sight.Amount(ListaTopScript.Instace._VirtualCurrencyText), Sight.Amount(ListaTopScript.Instace._ExtraCurrencyText));

  public bool Is(Balance other) => Coins == other.Coins && Math.Abs(Gems - other.Gems) < Crumb;

  public bool IsShown => Shown == this with { Gems = Math.Floor(Gems) };

  public override string ToString() => $"{Coins:#,0} coins and {Gems:#,0.##} gems";

  private static Balance Of(UserProfileVo profile) => new(profile.SoftCurrency, profile.ExtraCurrency1);
}
