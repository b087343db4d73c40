/*
 * Shows one Row inside a RowList. SetUpItem fills the view and may be called again with another
 * row; the handlers from OnCreate look at _item when they fire, so they are hooked up once.
 */
using Morvane.Engine.Input;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Screens.Controls;
using Morvane.Game.Foundation.Screens.Lists;

namespace Morvane.Game.Tester.Widgets;

public sealed class RowView : InfinityBaseItemGeneric<Row> {
  private const float Edge = 10, Step = 16, NoteShare = .6f;

  public Image Stripe;
  public Label RowText, RowNote;

  /// <summary>One for each <see cref="Tone"/>.</summary>
  public Color[] Tones = [];

  protected override void OnCreate() {
    var press = Get<SaveMouseDown>()!;
    press.CLICK.Add(() => _item?.Press?.Invoke());
    press.HOVER.Add(ShowStripe);
  }

  protected override void SetUpItem(Row item) {
    float width = GetInfinityScrollView()!.Object.Size.X - Edge, indent = Edge + Step * item.Indent;
    Object.SetWidth(width);
    Get<SaveMouseDown>()!.interactable = item.Press is not null;
    RowNote.Text = Shorten(item.Note, NoteShare * width, RowNote);
    RowNote.Object.SetWidth(NoteShare * width);
    RowNote.Object.SetAnchor(AnchorPresets.MiddleRight, -Edge);
    // The note is set first because the text gets what it leaves: at width 400, indent 10 and a
    // note of 60, that is 310.
    RowText.Object.SetWidth(width - indent - 2 * Edge - RowNote.TextSize.X);
    RowText.Object.SetAnchor(AnchorPresets.MiddleLeft, indent);
    (RowText.Text, RowText.Color) = (Shorten(item.Text, RowText.Object.Size.X, RowText), Tones[(int)item.Tone]);
    // The pointer may already be over the view when its row changes, so the stripe doesn't wait
    // for a hover event.
    ShowStripe(Object.Area.Contains(Object.ToLocal(Pointer.Position)));
  }

  /// <summary>Cuts off what would have to be set too small to read.</summary>
  private static string Shorten(string text, float room, Label label) {
    // Takes a character as .48 of the font size: a room of 100 at size 20 holds 10. At least one
    // is kept, however small the room.
    int longest = Math.Max(1, (int)(room / (label.FontSize * .48f)));
    return text.Length > longest ? text[..longest] + "…" : text;
  }

  private void ShowStripe(bool isUnderPointer) => Stripe.Alpha = isUnderPointer && _item?.Press is not null ? .2f : Index % 2 == 0 ? .05f : 0;
}
