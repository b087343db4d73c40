using System.Globalization;
using Morvane.Game.Foundation.Screens.Controls;

namespace Morvane.Game.Tester.Gallery;

/// <summary>A wheel with as many fields as the tester likes.</summary>
public sealed class WheelGallery : Component {
  public CircleGenerator Circle;

  public void SetFields(string count) {
    Circle._Total = int.Parse(count, CultureInfo.InvariantCulture);
    Circle.GenerateSelect();
  }

  protected override void OnFirstFrame() => Circle.GenerateSelect();
}
