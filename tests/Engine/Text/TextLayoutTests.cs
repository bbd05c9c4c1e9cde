/*
 * Checks how TextLayout breaks, measures, aligns, kerns and shrinks text. Lay builds a fresh
 * layout from a text, a format and a rectangle, and the tests read Lines, Glyphs and Size from it.
 * They vary one base format of size 40 by with-expressions. Widths are compared between two
 * layouts instead of with fixed font metrics, so the pairs must differ only in the property under
 * test.
 */
namespace Engine.Tests;

public class TextLayoutTests
{
    static readonly TextFormat plain = new(Size: 40, Align: TextAlign.TopLeft);

    /// <summary>
    /// With the default rectangle of 0 by 0, Size still reports the natural extent of unwrapped
    /// text, which Width relies on.
    /// </summary>
    static TextLayout Lay(string text, TextFormat format, float width = 0, float height = 0)
    {
        var layout = new TextLayout();
        layout.Set(text, format, new(width, height));
        return layout;
    }

    static float Width(string text, TextFormat format) => Lay(text, format).Size.X;

    /// <summary>Returns the text of each line.</summary>
    static string[] Lines(string text, TextLayout layout) =>
        [.. layout.Lines.Select((line, i) => text[line.First..(i + 1 < layout.Lines.Count ? layout.Lines[i + 1].First : text.Length)])];

    /// <summary>
    /// A bar marks the start of a line. Lines cuts the source from one First to the next, so
    /// spaces, newlines and tags stay in the pieces: "one\ntwo\n" gives three lines, the last one
    /// empty, and an empty text still gives one line. A no-break space keeps the exclamation mark
    /// with its word.
    /// </summary>
    [Theory]
    [InlineData("The tide is rising", 180, "The tide |is rising")]
    [InlineData("The   tide", 100, "The   |tide")]
    [InlineData("one\ntwo\n", 500, "one\n|two\n|")]
    [InlineData("a Donaudampfschiff", 150, "a |Donau|dampfs|chiff")]
    [InlineData("<b>The tide</b> is <color=red>rising</color>", 180, "<b>The tide</b> |is <color=red>rising</color>")]
    [InlineData("Прилив растёт", 180, "Прилив |растёт")]
    [InlineData("La mer monte\u00a0!", 260, "La mer |monte\u00a0!")]
    [InlineData("Save 12 345 gold", 150, "Save |12 345 |gold")]
    [InlineData("", 100, "")]
    public void LinesBreakBetweenWordsAndOnlyTooLongWordsAreSplit(string text, float width, string lines) =>
        Assert.Equal(lines.Split('|'), Lines(text, Lay(text, plain with { Wrap = true }, width)));

    /// <summary>
    /// At a width of 440, left-aligned text fills a line before it starts the next, while centred
    /// text moves "for the" down to even out both lines. Lines ended by a newline are balanced on
    /// their own, and a word that has to be split is filled up, not balanced.
    /// </summary>
    [Theory]
    [InlineData(TextAlign.Left, "Save 400 gold for the |shop")]
    [InlineData(TextAlign.Center, "Save 400 gold |for the shop")]
    [InlineData(TextAlign.Center, "Short.\n|Save 400 gold |for the shop\n|Short.")]
    [InlineData(TextAlign.Center, "Donaudampfschifffah|rtsgesellschaft")]
    public void CentredTextHasBalancedLinesWithoutAnExtraOne(TextAlign align, string lines)
    {
        var text = lines.Replace("|", "");
        Assert.Equal(lines.Split('|'), Lines(text, Lay(text, plain with { Wrap = true, Align = align }, 440)));
    }

    [Fact]
    public void EachLineKnowsItsFirstCharacterHeightAndPosition()
    {
        var lines = Lay("big\n<size=20>small</size>\nbig", plain with { LineSpacing = 1.5f }).Lines;

        // First counts characters of the source, tags included: "big\n" takes 4, and the tagged
        // line takes 9 + 5 + 7 + 1 = 22 more, so the third line starts at 26.
        Assert.Equal([0, 4, 26], lines.Select(line => line.First));
        Assert.Equal([48.4f, 24.2f, 48.4f], lines.Select(line => line.Height), (a, b) => Math.Abs(a - b) < 0.01f);
        // Top falls from line to line because y points up. The leading comes from the line
        // spacing: 48.4 * (1.5 - 1) = 24.2.
        Assert.Equal(lines[0].Top - lines[0].Height - lines[0].Leading, lines[1].Top, 0.01f);
        Assert.Equal(24.2f, lines[0].Leading, 0.01f);
    }

    [Fact]
    public void ATextFitsItsMeasuredSize()
    {
        const string text = "Merge two ships of a kind into a larger one, and send it out to earn gold.";
        var format = plain with { Wrap = true, LetterSpacing = 0.012f };
        for (var width = 100f; width < 1600; width += 31)
        {
            // The measured size goes back in as the rectangle and must come out exactly equal. If
            // rounding made a line slightly wider than its own measured width, its last word would
            // wrap and the height would change.
            var wanted = Lay(text, format).Measure(width);
            var laid = Lay(text, format, wanted.X, wanted.Y);
            Assert.Equal(wanted, laid.Size);
        }
    }

    [Fact]
    public void SpacesCountAtTheEndOfATextButNotAtALineBreak()
    {
        Assert.InRange(Width("gold  ", plain), Width("gold", plain) + 10, float.MaxValue);
        Assert.Equal(Width("gold !", plain), Width("gold\u00a0!", plain), 0.01f);
        // At a width of 120 the text breaks after the spaces, so its size is that of a single
        // "gold", without the two spaces.
        Assert.Equal(Width("gold", plain), Lay("gold  gold", plain with { Wrap = true }, 120).Size.X, 0.01f);
    }

    [Theory]
    [InlineData("AV", "A", "V")]
    [InlineData("Ту", "Т", "у")]
    public void PairsOfLettersAreKerned(string pair, string first, string second) =>
        Assert.InRange(Width(pair, plain), 0, Width(first, plain) + Width(second, plain) - 1);

    [Fact]
    public void MonospacedDigitsHaveEqualWidths()
    {
        // Proves first that the font's ordinary digits differ by more than one unit; otherwise the
        // equality below would show nothing.
        Assert.NotEqual(Width("111", plain), Width("888", plain), 1f);
        Assert.Equal(Width("111", plain with { HasMonospacedDigits = true }), Width("888", plain with { HasMonospacedDigits = true }), 0.01f);
    }

    [Theory]
    [InlineData(TextAlign.TopLeft, 0, 0)]
    [InlineData(TextAlign.Center, 0.5, 0.5)]
    [InlineData(TextAlign.BottomRight, 1, 1)]
    [InlineData(TextAlign.Right, 1, 0.5)]
    public void ATextIsAlignedInItsRectangle(TextAlign align, float across, float down)
    {
        var reference = Lay("x", plain);
        var layout = Lay("x", plain with { Align = align }, 300, 200);
        // Comparing the same glyph in two layouts cancels out its own offset, which leaves only
        // the shift caused by the alignment.
        var moved = layout.Glyphs[0].Position - reference.Glyphs[0].Position;

        Assert.Equal((300 - reference.Size.X) * across, moved.X, 0.01f);
        // Moving down is negative: the free height of 200 less the text height is taken off y,
        // wholly for the bottom and by half for the middle.
        Assert.Equal((reference.Size.Y - 200) * down, moved.Y, 0.01f);
    }

    [Theory]
    [InlineData("Willkommen zurück!", 200, 60, false)]
    [InlineData("Send the whole fleet out to sea before the night falls", 300, 100, true)]
    [InlineData("Donaudampfschifffahrt", 300, 400, true)]
    public void ATextShrinksOnlyAsFarAsNeeded(string text, float width, float height, bool wrap)
    {
        var layout = Lay(text, plain with { Shrink = 10, Wrap = wrap }, width, height);
        var size = layout.Glyphs[0].Size;
        var larger = Lay(text, plain with { Size = size + 1, Wrap = wrap }, width, height);
        // A line that starts after anything but a space begins inside a word, as these texts
        // contain no newlines.
        var breaksWord = larger.Lines.Any(line => line.First > 0 && text[line.First - 1] != ' ');

        Assert.InRange(size, 10, 39);
        Assert.InRange(layout.Size.X, 0, width + 0.01f);
        Assert.InRange(layout.Size.Y, 0, height);
        // One size larger must fail in width, in height or by splitting a word, which proves that
        // the chosen size is the largest that fits.
        Assert.True(larger.Size.X > width || larger.Size.Y > height || breaksWord, $"{size + 1} fits, too: {larger.Size}");
        // Shrink is the lower limit: the size stays at 30 even where the rectangle of 20 by 20 is
        // too small for it.
        Assert.Equal(30, Lay(text, plain with { Shrink = 30, Wrap = wrap }, 20, 20).Glyphs[0].Size);
    }

    [Fact]
    public void SettingTheSameTextAgainAllocatesNoMemory()
    {
        var layout = new TextLayout();
        // The first calls may allocate buffers, so they run before the count starts. The counter
        // covers this thread only, which keeps tests on other threads out of the result.
        for (var i = 0; i < 2; i++) layout.Set("12,345", plain, new(300, 60));
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++) layout.Set("12,345", plain, new(300, 60));

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
