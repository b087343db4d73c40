using System.Numerics;
using System.Runtime.CompilerServices;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Slots.Engine;

namespace Morvane.Life.Desk;

/// <summary>What a player sees: which screen and popup, what he can press and where, and what a label says.</summary>
public static class Sight {
  private const int Grid = 7;

  public static ScreenView? Screen => ScreenHolder.Instance._currentScreenItem?.Screen;

  /// <summary>The one on top.</summary>
  public static ScreenView? Popup => ScreenHolder.Instance._openedPopups is [.., var top] ? top.Screen : null;

  public static MasterEngine? Machine => Screen is LevelScreenView { CurrentLevelEngine: var machine } && machine != null ? machine : null;

  public static string Where => string.Join(" > ", [
    Machine?.SlotsDefinition._SlotId ?? Screen?.GetType().Name, .. ScreenHolder.Instance._openedPopups.Select(popup => popup.ScreenName)]);

  /// <summary>All that would answer a press now.</summary>
  public static List<T> Usable<T>(SceneObject? within = null) where T : Pressable =>
    (within == null ? World.FindAll<T>() : within.AllInChildren<T>()).FindAll(CanPress);

  public static bool CanPress(Pressable thing) => thing.InvitesPress && PointOn(thing) is not null;

  /// <summary>A place of the world at which a press reaches it: its middle, or else any part that nothing covers.</summary>
  public static Vector2? PointOn(Pressable thing) {
    if (thing == null || !thing.IsActiveAndEnabled || Pointer.IsBlocked || !IsSeen(thing.Object)) return null;
    if (Reaches(thing.TouchMiddle)) return thing.TouchMiddle;
    var area = thing.Object.Area;
    for (int i = 0; i < Grid * Grid; i++) {
      var point = thing.Object.ToWorldPoint(new Vector2(area.X, area.Y) + area.Size * new Vector2(i % Grid + .5f, i / Grid + .5f) / Grid);
      if (Reaches(point)) return point;
    }
    return null;

    bool Reaches(Vector2 point) => IsInWindow(point) && thing.Contains(point) && HitTest.Find(point)?.Object == thing.Object;
  }

  public static bool IsInWindow(Vector2 point) => Math.Abs(point.X) < World.ScreenSize.X / 2 && Math.Abs(point.Y) < World.ScreenSize.Y / 2;

  /// <summary>The digits of a text such as "$1,250,000"; 0 without any.</summary>
  public static long Amount(Label label) => label.Text.Where(char.IsAsciiDigit).Aggregate(0L, (sum, digit) => sum * 10 + digit - '0');

  /// <summary>Of a label that still counts, the number at which it will stop.</summary>
  public static long Amount(TextHelper counter) => IsCounting(counter) ? CountOf(counter).To : Amount(counter.Text ?? counter.Get<Label>()!);

  public static string PathOf(SceneObject thing) => thing.Parent is { Parent: not null } above ? $"{above.Name}/{thing.Name}" : thing.Name;

  private static bool IsSeen(SceneObject thing) {
    float opacity = 1;
    for (var at = thing; at != null; at = at.Parent) opacity *= at.Opacity;
    return opacity > .02f;
  }

  [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_counting")]
  private static extern ref bool IsCounting(TextHelper counter);

  [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_count")]
  private static extern ref (long From, long To, double Start, double Seconds) CountOf(TextHelper counter);
}
