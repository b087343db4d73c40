namespace Morvane.Game.Foundation.Screens.Lists;

/// <summary>In which direction the list runs, and how it moves along it.</summary>
public partial class InfinityScrollView {
  public enum InfinityType { Vertical, Horizontal }
  public enum VerticalType { TopToBottom, BottomToTop }
  public enum HorizontalType { LeftToRight, RigthToLeft }
  public enum DetemineLocationType { BaseOnObjectCreate, OverrideLocation }

  private const double LockSeconds = 1;

  private Tween? _returnToLock;

  public InfinityType scrollType;
  public VerticalType verticalType;
  public HorizontalType horizontalType;

  /// <summary>Where the rows stand across the list: where they were made, or at the place given here.</summary>
  public DetemineLocationType locationType = DetemineLocationType.OverrideLocation;
  public float overrideX, overrideY;

  /// <summary>Above 0, the list comes back when it is scrolled beyond this row.</summary>
  public int lockIndex;

  /// <summary>Above 0, slides and jumps count the separators on their way.</summary>
  public int skipItemSize;

  /// <summary>From one row to the next.</summary>
  private Vector2 Way => scrollType == InfinityType.Vertical
    ? verticalType == VerticalType.TopToBottom ? -Vector2.UnitY : Vector2.UnitY
    : horizontalType == HorizontalType.LeftToRight ? Vector2.UnitX : -Vector2.UnitX;

  /// <summary>How much of the list has left the window.</summary>
  private float Scrolled {
    get => StartOf(scrollRect.Object) - Vector2.Dot(content.At, Way);
    set => content.At += Way * (Scrolled - value);
  }

  public void SetLockedIndex(int index) => lockIndex = index;

  /// <summary>Where the content stands when a row comes first. The scroll view may end the way sooner.</summary>
  public Vector2 GetAnchoredPosition(int index, float shift = 0) => content.At + Way * (Scrolled - DistanceOf(index, shift));

  /// <summary>Jumps to a row, if there is one.</summary>
  public void SetCurrentIndex(int index) {
    if (index < 0 || index >= totalNumberItem) return;
    Stop();
    Scrolled = Reachable(DistanceOf(index));
    InternalReload();
  }

  /// <summary>It comes to its end whatever the player does meanwhile.</summary>
  /// <param name="shift">Rows by which it goes further.</param>
  public Tween SlideTo(int toIndex, double animationTime, float shift = 0, Action? onCompleted = null) =>
    Slide(DistanceOf(toIndex, shift), animationTime).OnComplete(() => onCompleted?.Invoke());

  public void SlideFrom(int fromIndex, int toIndex, double animationTime) {
    Scrolled = Reachable(DistanceOf(fromIndex));
    SlideTo(toIndex, animationTime);
  }

  /// <summary>Ends a slide where it is.</summary>
  public void DeInit() => Tweens.Kill(this);

  /// <summary>Where a slot begins in the content; across the list, where the given point is.</summary>
  public Vector2 GetLocationAppear(Vector2 initVec, int location) => initVec + Way * (itemSize * location - Vector2.Dot(initVec, Way));

  private void Stop() {
    DeInit();
    scrollRect.StopMovement();
  }

  private Tween Slide(float distance, double seconds) {
    Stop();
    return Tweens.Value(Scrolled, Reachable(distance), seconds, scrolled => Scrolled = scrolled, this).OnUpdate(InternalReload);
  }

  private void OnScrollChange() {
    if (lockIndex > 0 && FirstRow > lockIndex && _returnToLock is not { IsAlive: true })
      _returnToLock = Slide(DistanceOf(lockIndex), LockSeconds);
    InternalReload();
  }

  private float DistanceOf(int index, float shift = 0) {
    if (index < 0) return 0;
    if (index >= totalNumberItem) return itemSize * (totalNumberItem + (scrollType == InfinityType.Vertical ? skipItemSize : -skipItemSize));
    return GetItemShift(itemSize * (index + shift + (skipItemSize >= 1 ? GetLocaltionWithSkip(index - 1) - (index - 1) : 0)));
  }

  private float GetItemShift(float finalPos) => Math.Clamp(finalPos, 0, itemSize * totalNumberItem);

  /// <summary>The nearest distance to which the scroll view lets the list go.</summary>
  private float Reachable(float distance) => Math.Clamp(distance, 0, Math.Max(0, Along(content.Size) - Along(scrollRect.Object.Size)));

  private float Along(Vector2 size) => Math.Abs(Vector2.Dot(size, Way));

  /// <summary>Where an object's rectangle begins, on the way and from its own place.</summary>
  private float StartOf(SceneObject thing) => Vector2.Dot(thing.Area.Middle, Way) - Along(thing.Size) / 2;

  private Vector2 PivotAtStart(Vector2 pivot) => Way.X == 0 ? pivot with { Y = (1 - Way.Y) / 2 } : pivot with { X = (1 - Way.X) / 2 };

  private void Place(SceneObject thing, int slot) {
    Vector2 across = locationType == DetemineLocationType.OverrideLocation ? new(overrideX, overrideY) : thing.At;
    thing.At = GetLocationAppear(across, slot) - Way * StartOf(thing);
    thing.Active = true;
  }
}
