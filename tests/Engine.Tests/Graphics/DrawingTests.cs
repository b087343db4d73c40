/*
 * Paints small SVG drawings without a window and checks both what comes out and what is refused.
 * Save wraps the shapes of a case in a drawing of 40 by 10 units together with the shared
 * definitions, and writes it to the temporary file. Pictures.PaintAlone then gives a bitmap whose
 * pixels are compared with one letter for each square, or Pictures.MistakeIn gives the message in
 * which a certain part must occur.
 */
using SkiaSharp;

namespace Morvane.Tests.Engine.Graphics;

/// <summary>Drawings of 40 × 10 units, looked at in the middle of each of their four squares.</summary>
public sealed class DrawingTests : IDisposable {
  /// <summary>
  /// Gradients with two stops at one offset change colour abruptly, so that the middle of a square
  /// has a pure colour. The clip "second" spans 10 to 30 and is itself clipped by "left", 0 to 20,
  /// which leaves 10 to 20, the second square. "loop" uses itself and does harm only to a drawing
  /// that refers to it; "turned" likewise has an attribute that is refused once a shape is filled
  /// with it.
  /// </summary>
  private const string Definitions = """
    <defs>
      <rect id="square" width="10" height="10"/><g id="loop"><use href="#loop"/></g>
      <clipPath id="left"><use href="#square" transform="scale(2 1)"/></clipPath>
      <clipPath id="second" clip-path="url(#left)"><rect x="10" width="20" height="10"/></clipPath>
      <linearGradient id="halves"><stop offset="50%" stop-color="#F00"/><stop offset=".5" stop-color="#00F"/></linearGradient>
      <linearGradient id="stripes" gradientUnits="userSpaceOnUse" x2="20" spreadMethod="repeat">
        <stop offset=".5" stop-color="#F00"/><stop offset=".5" stop-color="#00F" stop-opacity="0"/>
      </linearGradient>
      <radialGradient id="ring" r=".25"><stop offset=".9" stop-color="#00F"/><stop offset=".9" stop-color="#F00"/></radialGradient>
      <linearGradient id="low" x2="0" y1=".2" y2="1"><stop offset=".5" stop-color="#F00"/><stop offset=".5" stop-color="#00F"/></linearGradient>
      <linearGradient id="turned" gradientTransform="rotate(9)"><stop stop-color="#F00"/></linearGradient>
    </defs>
    """;

  /// <summary>
  /// Pixels are compared exactly, so a square's middle must not lie on a smoothed edge. Half an
  /// opacity is an alpha of 128, and what isn't painted is fully transparent, not black.
  /// </summary>
  private static readonly Dictionary<char, SKColor> Seen = new() {
    ['R'] = SKColors.Red, ['B'] = SKColors.Blue, ['b'] = SKColors.Blue.WithAlpha(128), ['.'] = default,
  };

  /// <summary>
  /// xUnit makes a new instance for each case, so each has a file of its own, which Dispose
  /// deletes.
  /// </summary>
  private readonly string _file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.svg");

  public void Dispose() => File.Delete(_file);

  /// <summary>
  /// Each case gives the four letters from left to right. The numbers are chosen to miss or meet
  /// the middles narrowly: a line from 18 to 21 that is 8 wide reaches 4 further with its round
  /// cap, to 14 and 25, and so covers pixel 15 but not pixel 25. In the wide ellipse "ring" is blue
  /// up to .9 × .25 × 40 = 9 units from the centre, so the squares 5 units away are blue and those
  /// 15 away are red.
  /// </summary>
  [Theory]
  [InlineData("RB..", "<g fill='#F00'><use href='#square'/><use href='#square' x='10' fill='#0000FF'/></g>")]
  [InlineData("..RR", "<use href='#square' fill='#F00' transform='translate(10) scale(2,1)' x='5'/>")]
  [InlineData("...R", "<use href='#square' fill='#F00' transform='rotate(180 20 5)'/>")]
  [InlineData(".R..", "<use href='#square' fill='#F00' transform='skewX(63.435)'/>")]
  [InlineData(".R..", "<use href='#square' fill='#F00' transform='matrix(0 1 -1 0 20 0)'/>")]
  [InlineData("RR..", "<use href='#square' fill='#F00' transform='translate(0 -12) scale(2)'/>")]
  [InlineData(".RRR", "<rect x='4' y='4' width='60' height='60' rx='10' fill='#F00'/>")]
  [InlineData("R...", "<use href='#square' fill='url(#low)'/>")]
  [InlineData("BR..", "<path d='M0 5H10' stroke='#00F' stroke-width='4'/><use href='#square' x='10' fill='#F00'/>")]
  [InlineData("b...", "<use href='#square' fill='url(#ring)' opacity='.5'/>")]
  [InlineData(".B..", "<path d='M18 5H21' stroke='#00F' stroke-width='8' stroke-linecap='round'/>")]
  [InlineData("....", "<path d='M7.9 30L15.5 9L23.1 30' fill='none' stroke='#00F' stroke-width='6' stroke-linejoin='round'/>")]
  [InlineData(".R..", "<rect width='40' height='10' fill='#F00' clip-path='url(#second)'/>")]
  [InlineData("..RB", "<rect x='20' width='20' height='10' fill='url(#halves)'/>")]
  [InlineData("R.R.", "<rect width='40' height='10' fill='url(#stripes)'/>")]
  [InlineData("RBBR", "<ellipse cx='20' cy='5' rx='20' ry='9' fill='url(#ring)'/>")]
  [InlineData("R..R", "<path d='M0 0H40V10H0ZM10 0H30V10H10Z' fill='#F00' fill-rule='evenodd'/>")]
  [InlineData(".B.B", "<path d='M0 5H40' stroke='#00F' stroke-width='4' stroke-dasharray='10' stroke-dashoffset='10'/>")]
  [InlineData("b.bb", "<g fill='#00F' stroke-opacity='.5'><use href='#square' fill-opacity='.5'/><path d='M20 5H30' stroke='#00F' stroke-width='4'/></g>"
    + "<path d='M30 5H40' stroke='#00F' stroke-width='4' fill='none' opacity='.5'/>")]
  [InlineData(".B..", "<path d='M18 5H21' stroke='#00F' stroke-width='8' stroke-linecap='square'/>")]
  [InlineData("b...", "<use href='#square' fill='#F00' stroke='#00F' stroke-width='2' opacity='.5' transform='translate(-4)'/>")]
  [InlineData("bb..", "<g opacity='.5'><use href='#square' fill='#F00'/><rect width='20' height='10' fill='#00F'/></g>")]
  [InlineData("R...", "<circle cx='5' cy='5' r='4' fill='#F00'/><g display='none'><use href='#square' x='10'/></g>")]
  [InlineData(".R..", "<text x='15' y='15' font-size='30' font-weight='900' text-anchor='middle' fill='#F00'>\n I </text>")]
  [InlineData(".R..", "<text x='19' y='15' font-size='30' font-weight='900' text-anchor='end' fill='#F00'>I</text>")]
  [InlineData("bb..", "<path d='M0 5H20' stroke='#00F' stroke-width='9' stroke-opacity='.5'/>")]
  [InlineData("....", "<ellipse cx='20' cy='-5' rx='20' ry='9' fill='#F00'/>")]
  [InlineData("R...", "<!-- a > <b --><use href='#square' fill='#F00'/>")]
  [InlineData("RRRR", "<text x='0' y='16' font-size='32.5' font-weight='900' fill='#F00'>IIII</text>")]
  public void Shapes_get_their_places_and_colours(string squares, string shapes) {
    // At a width of 40 a unit is a pixel, so the middles are at x = 5, 15, 25 and 35 in row 5.
    using var painted = Pictures.PaintAlone(Save(shapes), width: 40)!;
    Assert.Equal(squares.Select(square => Seen[square]), Enumerable.Range(0, 4).Select(square => painted.GetPixel(5 + 10 * square, 5)));
  }

  /// <summary>
  /// Each case gives a part of the expected message. A drawing without a mistake yields null, which
  /// fails the assertion too.
  /// </summary>
  [Theory]
  [InlineData("<polygon> in line 2 isn't painted", "<polygon/>")]
  [InlineData("<tspan> in line 2 isn't painted", "<text><tspan>I</tspan></text>")]
  [InlineData("has filter=", "<g id='Hidden' data-pivot='0 0' display='none'><rect filter='url(#blur)'/></g>")]
  [InlineData("has gradientTransform=", "<use href='#square' fill='url(#turned)'/>")]
  [InlineData("'url(#gone)' refers to nothing", "<use href='#square' fill='url(#gone)'/>")]
  [InlineData("'red' is no colour", "<use href='#square' fill='red'/>")]
  [InlineData("is no transform", "<use href='#square' transform='rotate(1 2)'/>")]
  [InlineData("uses itself", "<use href='#loop'/>")]
  [InlineData("uses itself", "<g clip-path='#a'/><clipPath id='a' clip-path='#b'><g/></clipPath><clipPath id='b' clip-path='#a'><g/></clipPath>")]
  [InlineData("has clipPathUnits=", "<g clip-path='url(#a)'/><clipPath id='a' clipPathUnits='objectBoundingBox'><rect/></clipPath>")]
  [InlineData("has clip-rule=", "<g clip-path='url(#a)'/><clipPath id='a'><rect clip-rule='evenodd'/></clipPath>")]
  [InlineData("has style=", "<rect fill='url(#a)'/><linearGradient id='a'><stop stop-color='#F00' style='stop-opacity:0'/></linearGradient>")]
  [InlineData("'100%' is no number", "<rect width='100%' height='10'/>")]
  [InlineData("<g> in line 2 isn't closed", "<g><use href='#square'/>")]
  public void What_would_not_look_as_it_was_drawn_is_refused(string mistake, string shapes) =>
    Assert.Contains(mistake, Pictures.MistakeIn(Save(shapes)));

  private string Save(string shapes) {
    File.WriteAllText(_file, $"<svg viewBox='0 0 40 10'>\n{shapes}{Definitions}</svg>");
    return _file;
  }
}
