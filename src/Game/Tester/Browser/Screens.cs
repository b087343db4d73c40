using System.Collections;
using System.Reflection;
using Morvane.Game.Foundation;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Tester.Browser;

/// <summary>A screen or popup that the browser has found, and how to open it alone: see <see cref="AloneAttribute"/>.</summary>
public sealed record Screens(string? Path, Type ScreenId) {
  private const double Delay = .3;

  /// <summary>Why it can't be opened alone.</summary>
  public string? Never => Alone?.Never;

  public string Floor => ScreenId.Namespace!.Split('.')[2];

  private AloneAttribute? Alone => ScreenId.GetCustomAttribute<AloneAttribute>();

  public static List<Screens> FindAll() => [
    .. ReflectionHelpers.GetAllDerivedTypes(typeof(ScreenView))
      .Where(type => !type.IsAbstract && type.Assembly == typeof(ScreenView).Assembly)
      .Select(type => new Screens(ScreenHolder.GetPathId(type), type)),
  ];

  /// <summary>Those too that never go by a player's doing.</summary>
  public static void ClosePopups() {
    ScreenHolder holder = ScreenHolder.Instance;
    holder.CloseAllPopups();
    for (int left = holder._openedPopups.Count; left > 0; left--) holder.CloseLastPopup(forceClose: true);
  }

  public void ShowScreen() => CallBackManager.Instance.AddCallBack(Delay, () => ScreenHolder.Instance.StartRoutine(Open()));

  /// <summary>Closes the popups and opens the machine that the view needs, then the view with its sample data.</summary>
  public IEnumerator Open() {
    ClosePopups();
    if (Alone?.Machine is { } machine && !LevelScreenView.IsOpen(machine)) {
      LevelScreenView.OpenSlot(machine);
      yield return Wait.Until(() => LevelScreenView.IsOpen(machine));
      ClosePopups();
    }
    if (ScreenHolder.Instance._currentScreenItem?.IsScreen(ScreenId) != true)
      ScreenHolder.Instance.ShowScreen(ScreenId, view => view.SetSampleParams());
  }
}
