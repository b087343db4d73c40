namespace Morvane.Game.Foundation.Chance;

public static partial class Randomizer {
  /// <summary>Takes a random element out of the list.</summary>
  public static T PickRandom<T>(IList<T> list) {
    int at = Range(0, list.Count);
    T picked = list[at];
    list.RemoveAt(at);
    return picked;
  }

  public static void RemoveRandom<T>(IList<T> list) => PickRandom(list);

  public static T RandomFromList<T>(IReadOnlyList<T> list) => list[Range(0, list.Count)];

  public static T RandomFromArray<T>(T[] array) => RandomFromList(array);

  public static T RandomObject<T>(params T[] args) => RandomFromList(args);

  /// <summary>Up to so many elements from different places, in the order of the draw.</summary>
  public static List<T> RandomFromList<T>(IReadOnlyList<T> array, int number) => [.. ShuffleListSafe(array).Take(number)];

  /// <summary>Puts an element at a random place from <paramref name="startIndex"/> on.</summary>
  public static void RandomInsertList<T>(IList<T> list, T element, int startIndex) =>
    list.Insert(Math.Min(startIndex + Range(0, list.Count), list.Count), element);

  /// <summary>Puts <paramref name="valueToReplace"/> wherever <paramref name="value"/> stands.</summary>
  public static void ReplaceValues<T>(IList<T> list, T value, T valueToReplace) {
    for (int i = 0; i < list.Count; i++)
      if (EqualityComparer<T>.Default.Equals(list[i], value)) list[i] = valueToReplace;
  }

  /// <summary>Nothing happens when one of the places doesn't exist.</summary>
  public static IList<T> Swap<T>(IList<T> list, int first, int second) =>
    Math.Min(first, second) < 0 || Math.Max(first, second) >= list.Count ? list : list.Swap(first, second);

  /// <summary>A random element among those that differ from <paramref name="value"/>.</summary>
  public static T RandomFromListWithout<T>(IReadOnlyList<T> list, T value) {
    var equality = EqualityComparer<T>.Default;
    int others = 0;
    for (int i = 0; i < list.Count; i++)
      if (!equality.Equals(list[i], value)) others++;

    int left = Range(0, others);
    for (int i = 0; i < list.Count; i++)
      if (!equality.Equals(list[i], value) && left-- == 0) return list[i];
    throw new ArgumentException("the list holds nothing else");
  }

  /// <summary>A shuffled copy.</summary>
  public static T[] ShuffleArraySafe<T>(T[] array) {
    T[] copy = [.. array];
    ShuffleList(copy);
    return copy;
  }

  /// <summary>A shuffled copy.</summary>
  public static List<T> ShuffleListSafe<T>(IReadOnlyList<T> list) => [.. ShuffleArraySafe(list.ToArray())];

  public static void ShuffleArray<T>(T[] array) => ShuffleList(array);

  public static void ShuffleList<T>(IList<T> list) => ShuffleList(list, startIndex: 0, list.Count);

  /// <summary>Shuffles the positions from startIndex up to, not including, <paramref name="count"/>.</summary>
  public static void ShuffleList<T>(IList<T> list, int startIndex, int count) {
    int end = Math.Min(list.Count, count);
    for (int i = startIndex; i < end; i++) list.Swap(i, Range(i, end));
  }

  /// <summary>Three dice that add up to the amount, which is brought into 3 to 18.</summary>
  public static List<int> Random3Split(int amount) {
    amount = Math.Clamp(amount, 3, 18);
    for (int attempt = 0; attempt < 300; attempt++) {
      int first = Range(1, 7), second = Range(1, 7), third = Range(1, 7);
      if (first + second + third == amount) return [first, second, third];
    }
    return SplitMax(amount, 3);
  }

  /// <summary>The amount in <paramref name="count"/> parts as equal as can be, the larger ones first.</summary>
  public static List<int> SplitMax(int amount, int count) {
    var parts = new List<int>(Math.Max(count, 0));
    for (int i = 0; i < count; i++) parts.Add(amount / count + (i < amount % count ? 1 : 0));
    return parts;
  }
}
