namespace Morvane.Game.Foundation.Screens.Lines;

/// <summary>Room beside an element of a row that has <see cref="LineFormatter._MarginFormat"/>.</summary>
public sealed class MarginFormater : Component {
  public float _Left, _Right;
}

/// <summary>Room above and below an element of a column that has <see cref="LineFormatter._MarginFormat"/>.</summary>
public sealed class MarginVertical : Component {
  public float _Top, _Bottom;
}

/// <summary>Lets one text of a row count with its whole rectangle.</summary>
public sealed class DynamicTextFormater : Component {
  public bool _DynamicTextSize = true;
}
