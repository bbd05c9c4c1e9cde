/*
 * Feeds page sources with {picture,caption,link} blocks to ParsePage and checks the text,
 * pictures, links and separators that come back. The expected positions are not fixed numbers:
 * Width measures them with the same box, so they follow the font. Narrow sets the width of the
 * label and must come before Parse, because line breaks are chosen while parsing. The last test
 * instead uses a fresh box with its normal sizes and goes through the real pages in every
 * language.
 */
namespace Faculty.Tests;

public sealed class MarkupTests : IDisposable
{
    readonly FacultyGame game = new();
    readonly ZuTextBox box = FacultyGame.NewBox();

    /// <summary>
    /// Gives both labels the same size, so that measured and shown text agree, and takes away the
    /// extra margin of links.
    /// </summary>
    public MarkupTests()
    {
        box.textLabel.Size = 24;
        box.testLabel.Size = 24;
        box.linkOversize = 0;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void APictureIsPlacedOnTheSpacesReservedForIt()
    {
        var page = Parse("Use {star} here");
        Assert.Equal(new("star", new(Width("Use ") + 10 + Width(" ") / 2, 2)), Assert.Single(page.Images!));
        // The first character of the reserved spaces is not part of the shown text, hence the
        // [1..].
        Assert.Equal($"Use {box.SpacesInImage(1)[1..]} here", page.Text);
    }

    [Fact]
    public void ALinkCoversItsCaptionAlsoAfterOtherLinksAndTags()
    {
        var link = Parse("{,One,a} <b>and {,two,b}</b>").Links![1];
        Assert.Equal(("b", 0, new Vector2(Width("two") + Width(" "), 28)), (link.Tag, link.Position.Y, link.Size));
        Assert.Equal(Width("One <b>and </b>") - 1, link.Position.X, 1.5);
    }

    [Fact]
    public void AWrappedLinkHasARectangleInEachLine()
    {
        // The line has room for "end" but not for the wider "away", so the link breaks in the
        // middle of its caption.
        Narrow(Width("Go to the far end") + 4);
        var page = Parse("Go to {,the far away land,x}.");
        box.textLabel.Text = page.Text;

        Assert.Equal("Go to the far \naway land.", RichText.StripTags(page.Text));
        // The rectangle of the last line comes first. The y of a rectangle is the negated top of
        // its line.
        Assert.Equal(
            [new("x", new(0, -box.textLabel.Lines[1].Top), new(Width("away land"), 28)), new("x", new(Width("Go to ") - 1, 0), new(Width("|the far"), 28))],
            page.Links!);
    }

    [Fact]
    public void APictureThatDoesNotFitMovesToTheNextLine()
    {
        Narrow(Width("A word |") + 2);
        Assert.StartsWith("A word \n ", Parse("A word {star}").Text);
        // Nothing fits into 5 pixels, yet parsing has to finish and keep every block. The third
        // image belongs to the link, since a block without a picture gets an entry with an empty
        // tag.
        Narrow(5);
        Assert.Equal(3, Parse("{star}{star} a {,b,c}").Images!.Count);
    }

    [Theory, InlineData("A word {star,lantern}"), InlineData("A word {star,lantern,x}")]
    public void APictureMovesToTheNextLineTogetherWithItsCaption(string source)
    {
        // There is room for the picture and "lan" but not for the whole word, so the picture has
        // to move down with its caption.
        Narrow(Width($"A word {box.SpacesInImage(1)}lan"));
        Assert.Equal($"A word \n{box.SpacesInImage(1)[1..]}lantern", RichText.StripTags(Parse(source).Text));
    }

    [Fact]
    public void TheShownTextKeepsTheLineBreaksThatWereMeasuredWithMarkers()
    {
        // The markers around a link count when lines are measured. Here they push "three" to the
        // next line, although the visible words alone would fit.
        Narrow(Width("one two three") + 2);
        var page = Parse("{,one,a} two three {,four,b}");
        Assert.Equal("one two \nthree four", RichText.StripTags(page.Text));
    }

    /// <summary>
    /// Only a closed pair of braces makes a block. Fields after the third are dropped, bars in the
    /// source survive, and a backslash followed by n becomes a line break.
    /// </summary>
    [Theory]
    [InlineData("a { b", "a { b"), InlineData("} a {", "} a {"), InlineData("a|b |- c|", "a|b |- c|"), InlineData("{ a {,b,c} }", "{ a b }")]
    [InlineData("end{}", "end"), InlineData("", ""), InlineData(@"a\nb", "a\nb"), InlineData("{,a,b,c}", "a"), InlineData("{,-a}", "a"), InlineData("<b>{,a,b}", "<b>a")]
    public void UnpairedBracesAreShownAsTextAndMalformedBlocksShowOnlyTheirCaption(string source, string shown) => Assert.Equal(shown, RichText.StripTags(Parse(source).Text));

    [Theory]
    [InlineData(true, "a\n\nb", 1), InlineData(true, "a\n\n\nb", 1), InlineData(false, "a\n\nb", 0), InlineData(false, "a\n{-}\nb", 1)]
    public void ASeparatorIsPlacedInAnEmptyLine(bool fromBlankLines, string source, int count)
    {
        box.useSeparators = fromBlankLines;
        var page = Parse(source);
        box.textLabel.Text = page.Text;
        Assert.Equal(source.Replace("{-}", ""), page.Text);
        // However many blank lines follow each other, they give one separator, placed relative to
        // the second line. A count of 0 expects an empty list.
        Assert.Equal(Enumerable.Repeat((int)(6 - box.textLabel.Lines[1].Top), count), page.Separators);
    }

    [Fact]
    public void QuotedWordsAndLinksGetTheirColoursAndItalics()
    {
        box.useLinksItalic = true;
        box.linksColor = Color.Black;
        box.quotesColor = Color.White;
        // Only a quotation without spaces is coloured.
        Assert.Equal("<color=#ffffff>\"one\"</color> \"t w o\" <i><color=#000000>BACK</color></i>", Parse($"\"one\" \"t w o\" {ZuTextBox.GetCommand("", "faculty_back", "x", true)}").Text);
        // Empty fields at the end are left out, but one in the middle is kept so that the link
        // stays third.
        Assert.Equal(["{a}", "{a,b}", "{a,,c}"], [ZuTextBox.GetCommand("a"), ZuTextBox.GetCommand("a", "b"), ZuTextBox.GetCommand("a", "", "c")]);
    }

    [Fact]
    public void EveryPageFitsItsBoxInEveryLanguageAndHasItsPicturesAndLinks()
    {
        var (real, ids) = (FacultyGame.NewBox(), Scene.FindComponent<ZuPedia>()!.pages.Keys);
        var texts = new HashSet<string>();
        foreach (var language in ExtensionMethods.Localization!.GetAvailableLanguages())
        {
            ExtensionMethods.Localization.SetSystemLanguage(language);
            // Pages are kept once parsed, so the box must be cleared to read them in the new
            // language.
            real.Clear();
            foreach (var id in ids)
            {
                real.SetPage(id);
                Play.Frames(2);
                var (page, text) = (real.CurrentPage!, real.textLabel);
                Assert.True(text.Transform.Size.Y - text.Transform.Offset.Y < real.Rect.Size.Y - 30, $"{id} is too long in {language}");
                // The label must not wrap any line beyond the breaks that the parser wrote into
                // the text.
                Assert.Equal(page.Text.Count('\n') + 1, text.Lines.Count);
                Assert.NotEmpty(page.Links!);
                Assert.All(page.Links!, link => Assert.Contains(link.Tag, ids));
                // Entries with an empty tag belong to blocks without a picture and create no
                // object.
                Assert.Equal(page.Images!.Count(image => image.Tag != ""), text.Object.Find("Images")!.Transform.Children.Count);
                texts.Add(page.Text);
            }
        }
        // A page left untranslated in some language would repeat a text, and the set would be
        // smaller.
        Assert.Equal(6 * 8, texts.Count);
    }

    ZuTextBoxPage Parse(string text) => box.ParsePage(new("page", "", text));
    int Width(string text) => box.GetTextLength(text);
    void Narrow(float width) => box.textLabel.Transform.Size = new(width, 0);
}
