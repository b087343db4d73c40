/*
 * Fills a paytable card from its own prizes and the data that the machine plays by. Init gathers
 * the lines through Lines, stacks them upwards from the bottom edge with AddLine, and leaves
 * ShowSymbols the height above them. No coins are written here: AddLine only stores a line's
 * multiple in its copy, and PayTable.Init later turns that into an amount at the present bet.
 */
using System.Globalization;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;

namespace Morvane.Game.Slots.PayTables;

/// <summary>Symbols that pay alike, and below them a line for each number of them that pays, the most first.</summary>
public sealed class PayTableCard : Component {
  private const float Edge = 5, Gap = 2, HighestLine = 24, LowestLine = 17, Margin = 9, Overhang = 6;

  /// <summary>Their types; none on a card that only tells prizes.</summary>
  public int[] Symbols = [];

  /// <summary>The names of the lines, from what pays least. A single name for several lines gets their numbers.</summary>
  public string[] Names = [];

  /// <summary>Further prizes, each with its label and so many bets, as "MINI:125".</summary>
  public string Prizes = "";

  public SceneObject Head;
  public PayTableWinText LineTemplate;
  public Label ScatterText;

  /// <summary>
  /// Must run once for a card, since it adds lines and pictures and removes none; PayTable sees to
  /// that with _isFilled.
  /// </summary>
  public void Init(SlotData data, string art) {
    var lines = Lines(data).OrderByDescending(line => line.Multiple).ToList();
    // Few lines may grow past the lower half, at the cost of the symbols. On a card 200 high, 5
    // lines get 95 / 5 + 5 = 24 each and take 120, which leaves a room of 70.
    float height = Math.Clamp((Object.Size.Y / 2 - Edge) / Math.Max(lines.Count, 1) + 5, LowestLine, HighestLine);
    float bottom = Edge - Object.Size.Y / 2;
    for (int i = 0; i < lines.Count; i++) {
      var place = new Vector2(0, bottom + (lines.Count - i - .5f) * height);
      int number = lines.Count - i;
      AddLine(lines[i], Names.Length == lines.Count ? Names[number - 1] : $"{Names[0]}{number}", place, new(Object.Size.X - 2 * Edge, height - Gap), art);
    }
    bool isScatter = Symbols is [var first, ..] && Row(data, first).IsType(ESymbolType.Scatter);
    ScatterText.Object.Active = isScatter;
    ScatterText.Text = $"{(lines.Exists(line => line.Spins > 0) ? "BONUS" : "SCATTER")}\npays\nanywhere";
    ShowSymbols(art, room: Object.Size.Y / 2 - Edge - (bottom + lines.Count * height), isScatter);
  }

  private static SymbolPayTable Row(SlotData data, int symbol) => data.SymbolPayTables.Find(row => row.ItemType == symbol)!;

  private IEnumerable<Line> Lines(SlotData data) {
    foreach (string prize in Prizes.Split(' ', StringSplitOptions.RemoveEmptyEntries))
      yield return new(prize.Split(':')[0], float.Parse(prize.Split(':')[1], CultureInfo.InvariantCulture));
    // Only the first symbol is looked up, so the others on the card must pay the same.
    if (Symbols is not [var symbol, ..]) yield break;

    bool countsTell = data.SlotStettings.Size.x > 3;
    var row = Row(data, symbol);
    foreach (var pay in row.IsType(ESymbolType.Scatter) ? row.ScatterOccurances : row.ClassicOccurances)
      yield return new(countsTell ? $"{pay.Count}" : "", pay.Win);
    // The count serves as the multiple only to sort the line; AddLine shows the spins instead.
    foreach (var (count, spins) in SpinsFor(symbol, data.FeatureGameData)) yield return new($"{count}", count) { Spins = spins };
    // On three reels a further line shows the win with a wild in it. It needs a first classic win,
    // and multiplies in decimal to keep binary rounding out of the product.
    if (!countsTell && data.SymbolPayTables.Find(other => other.WildMulitpliers.Count > 0) is { } wild)
      yield return new("", (float)((decimal)row.ClassicOccurances[0].Win * (decimal)wild.WildMulitpliers[0].Win)) { Wild = wild.ItemType };
  }

  private static IEnumerable<(int Count, int Spins)> SpinsFor(int symbol, FeatureGameData feature) => feature switch {
    BonusSpinsFeatureGameData data when data.BonusSymbolType == symbol => data.BonusSpins.Select(row => (row.BonusCount, row.FreeSpins)),
    LuckyFeatureGameData data when data.BonusSymbolType == symbol => data.BonusSpins.Select(row => (row.BonusCount, row.FreeSpins)),
    _ => [],
  };

  private void AddLine(Line line, string name, Vector2 place, Vector2 size, string art) {
    var shown = Layouts.Copy(LineTemplate);
    (shown.Object.Name, shown.Object.At, shown.Object.Size) = (name, place, size);
    var (count, wild, coins) = (shown.CountText!, shown.WildImage!, shown.CoinsText);
    count.Text = line.Label;
    count.Object.At = new((count.Object.Size.X - size.X) / 2 + Margin, 1);
    wild.Object.Active = line.Wild is not null;
    wild.Object.At = new((wild.Object.Size.X - size.X) / 2, 0);
    if (line.Wild is { } type) wild.Picture = Pictures.Get($"{art}/{type}");
    float taken = Margin + (line.Wild is not null ? wild.Object.Size.X - Margin : line.Label == "" ? 0 : count.TextSize.X + 4);
    (coins.Object.At, coins.Object.Size) = (new((taken - Margin) / 2, 1), new(size.X - taken - Margin, size.Y));
    // Multiple isn't set for spins, because PayTable.Init writes coins into cells where it is
    // above 0.
    if (line.Spins > 0) coins.Text = $"{line.Spins} SPINS";
    else shown.Multiple = line.Multiple;
  }

  private void ShowSymbols(string art, float room, bool isScatter) {
    var size = new Vector2(1.2f, 1) * (room + Overhang);
    // Symbols overlap when they don't fit side by side: three of width 84 on a card 200 wide stand
    // 53 apart and fill 190. The Max avoids a division by zero for a single one.
    float step = Math.Min(size.X, (Object.Size.X - size.X - 2 * Edge) / Math.Max(Symbols.Length - 1, 1));
    // Raised by 2, the pictures, 6 higher than the room, end at the card's top and reach 1 into
    // the lines.
    Head.At = new(isScatter ? -size.X / 2 : 0, Object.Size.Y / 2 - Edge - room / 2 + Overhang / 3);
    Head.MoveToLast();
    foreach (var (i, symbol) in Symbols.Index()) {
      var picture = new SceneObject("Symbol", Head) { Size = size, At = new((i - (Symbols.Length - 1) / 2f) * step, 0) }.Add<Image>();
      picture.Picture = Pictures.Get($"{art}/{symbol}");
    }
    ScatterText.Object.At = new(Object.Size.X / 4, Head.At.Y);
  }

  /// <param name="Label">How many symbols, or what else it is for.</param>
  /// <param name="Multiple">In bets.</param>
  private sealed record Line(string Label, float Multiple) {
    public int Spins { get; init; }
    public int? Wild { get; init; }
  }
}
