using System.Runtime.CompilerServices;

namespace Morvane.Engine.Graphics;

/// <summary>
/// What rests is moved to whole pixels, which makes it sharp; what moves glides between them. A thing rests when it was drawn
/// in the same place in the frame before.
/// </summary>
public sealed unsafe partial class Painter {
  private const int RestingPlaces = 8192;

  private readonly (uint Key, int Frame)[] _resting = new (uint, int)[RestingPlaces];
  private int _frame = 1;

  private bool Rests(Sprite sprite, in Box box) {
    uint key = (uint)RuntimeHelpers.GetHashCode(sprite);
    key = Mix(Mix(Mix(Mix(key, box.Left), box.Top), box.Right), box.Bottom);
    uint place = (key ^ key >> 15) % RestingPlaces;
    ref var first = ref _resting[place];
    ref var second = ref _resting[place ^ 1];
    bool takesFirst = first.Key == key || second.Key != key && first.Frame < second.Frame;
    ref var seen = ref takesFirst ? ref first : ref second;
    bool rests = seen.Key == key && seen.Frame >= _frame - 1;
    seen = (key, _frame);
    return rests;
  }

  private static uint Mix(uint key, float value) => (key ^ BitConverter.SingleToUInt32Bits(value)) * 0x9E3779B1u + (key >> 13);
}
