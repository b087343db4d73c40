namespace Morvane.Game.Foundation.Chance;

public static partial class Randomizer {
  /// <summary>Takes a random element out of the list.</summary>
  public static T PickRandom<T>(IList<T> list) {
    int at = Range(0, list.Count);
    T picked = list[at];
    list.RemoveAt(at);
    return picked;
  }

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

  public static void ShuffleList<T>(IList<T> list) => ShuffleList(list, 0, list.Count);

  /// <summary>Shuffles the positions from startIndex up to, not including, <paramref name="count"/>.</summary>
  public static void ShuffleList<T>(IList<T> list, int startIndex, int count) {
    int end = Math.Min(list.Count, count);
    for (int i = startIndex; i < end; i++) {
      int other = Range(i, end);
      (list[i], list[other]) = (list[other], list[i]);
    }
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
