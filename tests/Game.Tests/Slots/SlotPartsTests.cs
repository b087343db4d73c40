/*
 * Checks small slot parts and paytables inside a started game. The constructor opens a machine and
 * hangs a layout of sample parts under its engine, and since xUnit makes a new instance for each
 * case, no state passes from one to the next. The tests of the parts drive them directly and let
 * game time run between looks. Those of the welcome put together an engine or open a machine
 * through the level screen, and those of paytables build the table straight from its layout and
 * set the bet that prices its cells.
 */
using Morvane.Engine.Graphics;
using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.Books;
using Morvane.Game.Machines.Devil;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Bar;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Engine.Scenery;
using Morvane.Game.Slots.Engine.Symbols;
using Morvane.Game.Slots.Engine.Wins;
using Morvane.Game.Slots.PayTables;

namespace Morvane.Tests.Game.Slots;

/// <summary>The small parts that a machine can take into its layout.</summary>
public sealed class SlotPartsTests : IDisposable {
  /// <summary>
  /// The font size at which the longest amounts still have to fit their cells.
  /// </summary>
  private const float LeastReadableFont = 12;

  private readonly StartedGame _game;
  private readonly SceneObject _parts;

  public SlotPartsTests() {
    _game = new StartedGame().ToMachine();
    _parts = Layouts.Create("Gallery/SlotParts", MasterEngine.Ins.Object);
  }

  public void Dispose() => _game.Dispose();

  [Fact]
  public void A_flip_book_shows_one_page_at_a_time_and_starts_anew_when_it_is_shown_again() {
    // The delays add up, so the looks fall at 0.25, 1 and 1.75 seconds: first page, second page
    // and the first again.
    Assert.Equal(["A", "B", "A"], new[] { .25, .75, .75 }.Select(Pages));
    _parts.Find("FlipBook")!.Get<AnimationSequenceObjects>()!.StopAndReset();
    // After StopAndReset no page is shown, and time alone does not bring one back.
    Assert.Equal("", Pages(.6));
    (_parts.Active, _parts.Active) = (false, true);
    // The assignment above runs from left to right, so the parts go off and then on, which starts
    // the book at its first page.
    Assert.Equal("A", Pages(.4));

    string Pages(double later) {
      _game.Run(later);
      // Joins the last letters of the active pages, so two pages at once would give "AB" and none
      // an empty text.
      return string.Concat(_parts.Find("FlipBook")!.Children.Where(page => page.Active).Select(page => page.Name[^1]));
    }
  }

  [Fact]
  public void A_counter_slides_in_once_and_that_of_the_books_every_time() {
    var books = _parts.GetInChildren<BooksFreeSpinScript>(inactive: true)!;
    FreeSpinUI[] counters = [_parts.Find("Counter")!.Get<FreeSpinUI>()!, books];
    // In the first round both counters slide in; in the second only that of the books does.
    foreach (bool[] slides in new[] { new[] { true, true }, [false, true] }) {
      Array.ForEach(counters, counter => counter.Show());
      _game.Run(.05);
      // Just after Show a counter that slides is still below its place; the second that follows
      // lets it arrive before the next round.
      Assert.Equal(slides, counters.Select(counter => counter.Object.At.Y < 0));
      _game.Run(1);
    }
    // Type 9 brings the picture of its own, and type 10 the empty one.
    books.SetType(9);
    Assert.Same(books.SfingaSprite, books.Image.Picture);
    books.SetType(10);
    Assert.Same(books.EmptySprite, books.Image.Picture);
  }

  [Fact]
  public void The_book_selector_runs_out_of_marks_but_uses_its_effects_again() {
    var selector = _parts.GetInChildren<BookSelector>()!;
    var (mark, effect) = (selector._BookSelector[0], selector._BookParticle[0].Object);
    SceneObject[] places = [_parts.Find("Line")!, _parts.Find("FlipBook")!];
    Array.ForEach(places, selector.AddPosition);
    Array.ForEach(places, selector.AddEffect);
    // The first place keeps the mark although the second asked later, while the effect has moved
    // on to the second.
    Assert.Equal((places[0], places[1], true), (mark.Parent, effect.Parent, mark.Active && effect.Active));
    selector.Clear();
    // Clear takes both back under the selector and switches them off.
    Assert.Equal((2, false), (selector.Object.Children.Count, mark.Active || effect.Active));
  }

  [Fact]
  public void Scenery_finds_its_place() {
    // The object starts among the parts, and its component has to move it to just before the
    // bottom bar of the machine, as the sibling index below shows.
    var behind = new SceneObject("Behind", _parts).Add<SlotShowAsBackground>().Object;
    var line = _parts.GetInChildren<HighlightLine>()!;
    line.DrawLines(Color.White, 7);
    line.SetVisible(false);
    _game.Run(.1);
    Assert.Equal((new Vector2(468, 160), new Vector2(0, 190)), (_parts.Find("Filler")!.Size, _parts.Find("Filler")!.At));
    Assert.Same(behind, MasterEngine.Ins.Object.Children[MasterEngine.Ins.ListaBot.Object.SiblingIndex - 1]);
    // Hiding the lines disables their pieces, but the drawing order 7 given before stays.
    Assert.Equal([(false, 7), (false, 7)], line.LineRenderers.Select(piece => (piece.Enabled, piece.Object.Order)));
  }

  [Theory]
  [InlineData(2, 1, true)]
  [InlineData(2, 2, false)]
  [InlineData(3, 1, false)]
  public void A_welcome_comes_at_the_first_visit_of_the_first_three_runs(int earlierRuns, int visit, bool isWelcomed) {
    LevelScreenView.Instance._CurrentSlotsDefinition = SlotsFactory.GetDefinition(SlotsFactory.SlotDefSizzling)!;
    // Two earlier runs make this the third, the last one with a welcome; three make it the fourth.
    ProfileHelper.GetSlotsStats(SlotsFactory.SlotDefSizzling).OpenGameOnceInSession = earlierRuns;
    // Reports one opening beforehand, so that the one under test is the second visit of the same
    // run.
    if (visit > 1) ProfileHelper.ReportOpenSlot(SlotsFactory.SlotDefSizzling);
    var engine = Layouts.Create("Sizzling").Get<MasterEngine>()!;
    var bar = Layouts.Create("Prefabs/ListaBot").Get<ListaBotScript>()!;
    engine.welcomePopupPrefab = nameof(PayTablePopupView);
    // Bar and engine are given to each other, the bar first, as this test puts the machine
    // together without the level screen.
    bar.Init(engine);
    engine.Init(bar);
    _game.Run(1);
    Assert.Equal(isWelcomed, ScreenHolder.Instance._openedPopups.Count > 0);
  }

  [Theory, InlineData(true), InlineData(false)]
  public void A_welcome_waits_for_a_popup_that_the_player_has_opened(bool leavesByButton) {
    LevelScreenView.Instance._CurrentSlotsDefinition = SlotsFactory.GetDefinition(SlotsFactory.SlotDefDevil)!;
    LevelScreenView.Instance.Init();
    // Opened before the machine has shown its welcome, which then has to wait until this popup is
    // gone.
    ScreenHolder.Instance.ShowScreen<PayTablePopupView>();
    _game.Run(1);
    var table = Assert.IsType<PayTablePopupView>(StartedGame.Popup);
    if (leavesByButton) table.BackButton.Press();
    else table.NavigationBackClicked();
    // Both ways out must let go of the paytable that the popup held; only then is the welcome
    // awaited.
    Assert.True(table.PayTable == null);
    _game.RunUntil(() => StartedGame.Popup is EnterToDevilView);
  }

  [Fact]
  public void A_module_can_step_through_the_symbols_and_draw_from_a_table_of_its_choice() {
    var item = MasterEngine.Ins.Cylinders[0].CylinderItems[1];
    // The steps go round: after 4 comes 5, and after 8 comes 1 again.
    Assert.Equal((5, 1, false), (item.GetNextSymbol(4), item.GetNextSymbol(8), item.IsPlayingAudio()));
    Assert.NotNull(MasterEngine.Ins.GetPrototypeByBrainType(2));
    Assert.Contains(MasterEngine.Ins.GetPrototypeByBrain(), MasterEngine.Ins.SlotData.WinPrototypes.Concat(MasterEngine.Ins.SlotData.LosePrototypes));
    // An unknown brain type still gives a prototype, a losing one, and leaves exactly one report.
    Assert.Equal(0, MasterEngine.Ins.GetPrototypeByBrainType(7)!.BetWinMultiplier);
    Assert.Contains("NO BRAIN DEFINED", Assert.Single(_game.Reports));
  }

  /// <summary>
  /// The best prices are multiples of the bet of 1234: 50 times it is 61,700, 20 times 24,680 and
  /// 100 times 123,400.
  /// </summary>
  [Theory]
  [InlineData("PayTableBooks", 25, "$61,700")]
  [InlineData("PayTableHunters", 23, "$24,680")]
  [InlineData("PayTableJokerStrong", 25, "$123,400")]
  public void A_paytable_without_a_machine_fills_every_cell_from_its_own_values(string layout, int cells, string best) {
    var table = Layouts.Create(layout).Get<PayTable>()!;
    MasterEngine.Ins.Bet = 1234;
    table.Init(SlotsFactory.GetDefinition(SlotsFactory.SlotDefSizzling)!);
    // Cells without a multiple carry no price and are left out of the count; hidden pages are
    // counted too.
    var priced = table.Object.AllInChildren<PayTableWinText>(inactive: true).Where(cell => cell.Multiple > 0).ToList();
    Assert.Equal((cells, best), (priced.Count, priced.MaxBy(cell => cell.Multiple)!.CoinsText.Text));
  }

  [Fact]
  public void A_paytable_turns_its_pages_and_counts_by_the_open_machine_or_else_by_the_level() {
    var machine = SlotsFactory.GetDefinition(SlotsFactory.SlotDefTigers)!;
    var table = Layouts.Create(machine._PayTablePrefabId).Get<PayTable>()!;
    MasterEngine.Ins.Bet = 1234;
    table.Init(machine);
    // Init leaves the second page open, so the first has to be opened by its button.
    Assert.True(table.Page2!.Active);
    table.OpenPage1Button.Press();
    var best = table.Page1.AllInChildren<PayTableWinText>().Find(cell => cell.Object.Name == "Kategoria7_4")!;
    // This cell pays 8 bets, and 8 times 1234 is 9,872.
    Assert.Equal((true, false, "$9,872"), (table.Page1.Active, table.Page2.Active, best.CoinsText.Text));
    table.OpenLinesButton.Press();
    Assert.Equal((false, 20), (table.Page1.Active, table.LinesPage.AllInChildren<PayLineSample>().Count));

    // With the level screen faded out the bet of the machine no longer counts, and a second Init
    // prices the same cell by the highest bet of level 1.
    LevelScreenView.Instance.FadeOut();
    table.Init(machine);
    Assert.Equal($"${ProfileHelper.GetMaxBetByPlayerLevel(1, machine._SlotId) * 8:N0}", best.CoinsText.Text);
  }

  [Fact]
  public void Every_cell_of_a_paytable_has_all_its_digits_and_room_for_them_at_the_highest_bet() =>
    Assert.All(SlotsFactory.GetDefinitions(), machine => {
      var table = Layouts.Create(machine._PayTablePrefabId).Get<PayTable>()!;
      // Takes the last entry of the bet list, which gives the longest amounts.
      MasterEngine.Ins.Bet = ProfileHelper.GetBetListConfig(machine._SlotId)[^1];
      table.Init(machine);
      foreach (var text in table.Object.AllInChildren<PayTableWinText>(inactive: true).FindAll(cell => cell.Multiple > 0).Select(cell => cell.CoinsText)) {
        Assert.Matches(@"^\$\d{1,3}(,\d{3})*$", text.Text);
        // The width is read before the box is made ten times larger, so that the text is measured
        // with space to spare and compared with the room it really has.
        float room = text.Object.Size.X;
        (text.FontSize, text.Object.Size) = (LeastReadableFont, text.Object.Size * 10);
        Assert.True(text.TextSize.X <= room, $"{text.Text} needs {text.TextSize.X} and has {room}");
      }
    });

  [Fact]
  public void Every_paytable_stands_in_the_frame_of_its_own_machine() =>
    Assert.All(SlotsFactory.GetDefinitions().Where(machine => Layouts.Exists(machine._LevelPrefabId)), machine => {
      var table = Layouts.Create(machine._PayTablePrefabId).Get<PayTable>()!;
      table.Init(machine);
      // The picture of the frame has to occur among the images of the level layout, hidden ones
      // included.
      Assert.Contains(table.Frame.Whole, Layouts.Build(machine._LevelPrefabId).AllInChildren<Image>(inactive: true).Select(image => image.Picture));
    });
}
