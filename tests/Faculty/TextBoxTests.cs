/*
 * Drives a text box through its public calls and checks what it shows, where it places its parts
 * and which pages it remembers. SetPage, _SetPage and NewPage change the current page and the
 * Stack, and Back walks down that stack. Setup takes a bag of named options, built by Bag or
 * GetParams, and arranges the picture, title and text. The layout tests run two frames before they
 * measure.
 */
namespace Faculty.Tests;

public sealed class TextBoxTests : IDisposable
{
    readonly FacultyGame game = new();
    readonly ZuTextBox box = FacultyGame.NewBox();

    Transform Text => box.textLabel.Transform;

    public void Dispose() => game.Dispose();

    [Fact]
    public void PagesAreParsedOnceAndGoingBackStopsAtTheFirst()
    {
        // Going back with an empty stack must do nothing.
        box.Back();
        box.SetPage("towers");
        var towers = box.CurrentPage;
        // Neither the page already shown nor an unknown page adds an entry to the stack.
        box.SetPage("towers");
        box._SetPage("options");
        box._SetPage("nowhere");
        Assert.Equal(["towers", "options"], box.Stack);

        box.Back();
        box.Back();
        // The same object comes back, which proves that the page was not parsed again.
        Assert.Same(towers, box.CurrentPage);
        // A new page with a known ID replaces the stored one, and the stack does not grow.
        box.NewPage(new("towers", "", "Rebuilt"));
        box.Back();
        Assert.Equal(("Rebuilt", 1), (box.CurrentPage!.Text, box.Stack.Count));
    }

    [Fact]
    public void AClearedTextBoxIsEmptyAndParsesItsPagesAgain()
    {
        box.SetPage("towers");
        var links = box.CurrentPage!.Links;
        box.Clear();
        Play.Frames(2);
        // The containers under the text may stay, but they must have no children.
        Assert.Equal(("", 0, 0), (box.textLabel.Text, box.View.Children.Count, Text.Children.Sum(corner => corner.Children.Count)));

        box.SetPage("towers");
        // The page is parsed anew, so the links are compared by value and not by identity.
        Assert.Equal(links, box.CurrentPage!.Links);
        Scene.FindComponent<ZuPedia>()!.DeleteInstance();
        box.SetPage("options");
        // Without its ZuPedia the box finds no page. The stack ends up empty, but the last page
        // stays visible and nothing is logged as an error.
        Assert.Equal(("towers", 0), (box.CurrentPage.ID, box.Stack.Count));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void PicturesAppearAtOnceButTitleAndTextAfterTheirDelays()
    {
        box.delayBeforeChangingTitle = 0.5f;
        box.delayBeforeChangingText = 1;
        box.numbersColor = Color.Black;
        box.NewPage(new("a", "Title", "{star}{unknown}7"));
        // The unknown picture creates no object, and the known one does not wait for the delays.
        Assert.Single(Text.Object.Find("Images")!.Transform.Children);
        // The checks fall at 0.4, 0.9 and 1.1 seconds: before the title, between title and text,
        // and after both.
        Play.Wait(0.4);
        Assert.Equal("", box.titleLabel.Text);
        Play.Wait(0.5);
        Assert.Equal(("Title", ""), (box.titleLabel.Text, box.textLabel.Text));
        Play.Wait(0.2);
        Assert.EndsWith("<color=#000000>7</color>", box.textLabel.Text);
    }

    [Fact]
    public void ClickingASeparatorOrTheBoxDoesNotOpenTheFirstLink()
    {
        box.NewPage(new("a", "", "{,link,towers}\n{-}"));
        box.View.OnPointerDown(default!);
        Text.Object.Find("Separators/Separator0")!.Get<ZuView>()!.OnPointerDown(default!);
        // An opened link would have added "towers" to the stack.
        Assert.Equal(["a"], box.Stack);
    }

    [Theory]
    [InlineData(0, 1, 10, 1050), InlineData(0.5f, 0.5f, 550, 20)]
    public void SetupStretchesTheBoxBetweenTwoAnchorsOrPlacesItAtASingleOne(float from, float to, float left, float width)
    {
        box.Setup(ZuTextBox.GetParams(new(0, 0.5f), new(from, to), new(0.5f), new(10, 20), new(0, 300)));
        // Between two anchors, 10 and 20 are the margins: 1080 - 10 - 20 = 1050. At a single
        // anchor they are the offset and the width, so the left edge is at 540 + 10. Adding 540
        // turns a position from the centre into one from the left edge.
        Assert.Equal((left, new Vector2(width, 300)), (box.Rect.LocalPosition.X + 540, box.Rect.Size));
        Assert.Equal(box.Rect.Size, box.main!.Size);
    }

    [Fact]
    public void WithoutATitleTheTextIsBesideThePictureAndTheBoxFitsTheText()
    {
        box.Setup(Bag().Add(new ZuTextBoxPage("a", "", "Enough words to fill more than one line, and {,a link,b}")).AddByID("NoTitle", true).AddByID("TextSize", 32));
        Play.Frames(2);

        Assert.Equal(new Vector2(2 * 20 + 40, -10), Text.Offset);
        // The height is that of the text plus a margin of 10 above and below.
        Assert.Equal(2 * 10 + (int)Text.Size.Y, box.Rect.Size.Y);
        // The link stands at the end of the text, so it lies in the last line.
        Assert.Equal(-box.textLabel.Lines[^1].Top, box.CurrentPage!.Links![0].Position.Y);
    }

    [Fact]
    public void InABoxOfFixedSizeTheTextFillsTheSpaceBelowTheTitle()
    {
        box.Setup(Bag().AddByID("TitleSize", 40).AddByID("AutoSize", false).AddByID("TextToTitleOffset", true).AddByID("NoImage", true)
            .AddByID("BaseOffset", new Vector2(30, 5)).AddByID("ColorText", Color.Ink));
        Play.Frames(2);

        Assert.Equal((30, 50), (box.titleLabel.Transform.Offset.X, box.titleLabel.Transform.Size.Y));
        // The title is 50 high with a gap of 5 above and below, so the text starts at -60. With a
        // third gap at the bottom, 300 - 15 - 50 = 235 is left for it.
        Assert.Equal((new Vector2(60 + 30 + 50, -60), 300 - 15 - 50), (Text.Offset, Text.Size.Y));
        // Without an image the widget still exists, but its size is zero.
        Assert.Equal((Vector2.Zero, Color.Ink), (box.View.GetWidget("Image")!.Size, box.textLabel.Color));
    }

    /// <summary>
    /// A single anchor in the centre makes the box 600 wide and 300 high before any option changes
    /// it.
    /// </summary>
    static ZuParams Bag() => ZuTextBox.GetParams(new(0.5f), new(0.5f), new(0.5f), new(0, 600), new(0, 300));
}
