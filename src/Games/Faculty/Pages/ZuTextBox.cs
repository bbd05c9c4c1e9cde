using System.Text.RegularExpressions;
using Vrex;
using Vrex.UI.FACULTY;
using Group = Engine.WidgetGroup;

namespace ZuTools;

/// <summary>
/// Shows pages of text with links between them, and remembers the visited pages. Markup of a page: {star} is a picture,
/// {star,words} a picture with a caption, {star,words,id} a link, in which the picture may be omitted, and {-} a separator. The
/// view needs the widgets "Title", "Text", "Image" and "Background".
/// </summary>
public partial class ZuTextBox : ItemFaculty
{
    /// <summary>Difference between the text size and the size of a picture in the text.</summary>
    const int ImageMargin = 4;

    /// <summary>Height of the title, as a multiple of its text size.</summary>
    const float TitleHeight = 1.25f;

    /// <summary>Seconds of an animated change of the title.</summary>
    const float AnimationTime = 0.5f;

    /// <summary>Frame that <see cref="Setup"/> makes as large as the box and moves off the screen.</summary>
    public Transform? main;

    /// <summary>Templates of the views for a link and for a separator.</summary>
    public Template linkPrefab = null!, separatorPrefab = null!;

    public Label textLabel = null!, titleLabel = null!;

    /// <summary>Hidden copy of the text label, used for measuring. Created automatically if null.</summary>
    public Label testLabel = null!;

    /// <summary>Horizontal and vertical margin between picture, title, text and the edges of the box.</summary>
    public Vector2 baseOffset = new(20, 10);

    /// <summary>Whether links are in italics.</summary>
    public bool useLinksItalic;

    /// <summary>Whether links have the colour <see cref="linksColor"/>.</summary>
    public bool useLinksColor;
    public Color linksColor = Color.White;

    /// <summary>Whether numbers have the colour <see cref="numbersColor"/>.</summary>
    public bool useNumbersColor;
    public Color numbersColor = Color.White;

    /// <summary>Whether pictures are tinted with <see cref="imagesColor"/>.</summary>
    public bool useImagesColor;
    public Color imagesColor = Color.White;

    /// <summary>Whether single words in double quotes have the colour <see cref="quotesColor"/>.</summary>
    public bool useQuotesColor;
    public Color quotesColor = Color.White;

    /// <summary>Additional height of the area in which a link can be clicked.</summary>
    public int linkOversize;

    /// <summary>Seconds until the title and the text of a new page replace the old ones.</summary>
    public float delayBeforeChangingTitle, delayBeforeChangingText;

    /// <summary>Whether a blank line in the text becomes a separator.</summary>
    public bool useSeparators;

    /// <summary>Views of the links and separators on the current page.</summary>
    readonly List<ZuView> linksConts = [];
    readonly List<string> stack = [];

    /// <summary>Pages that were parsed already, by id.</summary>
    readonly Dictionary<string, ZuTextBoxPage> pages = [];
    Transform imagesParent = null!, linksParent = null!, separatorsParent = null!;
    string spacesInImage = "";

    public override UIItemType ItemType => UIItemType.ItemTextBox;

    /// <summary>Page that is shown, or null if there is none.</summary>
    public ZuTextBoxPage? CurrentPage { get; private set; }

    /// <summary>Ids of the visited pages, oldest first.</summary>
    public IReadOnlyList<string> Stack => stack;

    /// <summary>Whether there is a previous page.</summary>
    public bool CanGoBack => stack.Count > 1;

    /// <summary>Font size of the text.</summary>
    public int TextSize => (int)(textLabel.Size ?? textLabel.Style.Size);

    /// <summary>Width and height of the pictures in the text.</summary>
    public int ImageSize => TextSize - ImageMargin;

    internal float TextWidth => textLabel.Transform.Size.X;
    int TextHeight => (int)testLabel.PreferredSize(TextWidth).Y;

    /// <summary>Shows a page and forgets the pages visited before.</summary>
    public void SetPage(string pageID)
    {
        stack.Clear();
        _SetPage(pageID);
    }

    /// <summary>Shows a page and keeps the previous one in the history. Does nothing if neither the box nor the encyclopaedia has the page.</summary>
    public void _SetPage(string pageID)
    {
        if (pages.TryGetValue(pageID, out var page)) SetPage(page, addToStack: true);
        else if (ExtensionsBase.Instance(StaticType.Pedia) is IPedia pedia && pedia.GetPediaItem(pageID, out page)) NewPage(page);
    }

    /// <summary>Parses a page and shows it.</summary>
    public void NewPage(ZuTextBoxPage page) => SetPage(ParsePage(page), addToStack: true);

    /// <summary>Shows a page that was parsed already.</summary>
    /// <param name="page">The page.</param>
    /// <param name="addToStack">Whether to add the page to the visited pages.</param>
    public void SetPage(ZuTextBoxPage page, bool addToStack)
    {
        if (addToStack)
        {
            pages[page.ID] = page;
            stack.Add(page.ID);
        }
        OnPageChanged(page.ID);
        ZuDebug.Log(DebugType.Temp, "SetPage {0}", page.ID);
        CurrentPage = page;
        ClearContent();
        testLabel.Text = useNumbersColor ? ZuToolBox.ColorText(page.Text, numbersColor) : page.Text;
        var height = TextHeight;
        WriteLater(delayBeforeChangingTitle, page, "Title", page.Title, OnTitleChanged);
        WriteLater(delayBeforeChangingText, page, "Text", testLabel.Text, () => OnTextChanged(height));
        View.SetWidget("Image", page.TitleImage, setNativeSize: false);
        CreateImages(page.Images ?? []);
        CreateLinks(page.Links ?? []);
        CreateSeparators(page.Separators ?? []);
        AfterPageChanged(page.ID, height);
    }

    /// <summary>Returns to the previous page. Does nothing on the first one.</summary>
    public void Back()
    {
        if (!CanGoBack) return;
        stack.RemoveAt(stack.Count - 1);
        SetPage(pages[stack[^1]], addToStack: false);
    }

    /// <summary>Empties the box and forgets all pages.</summary>
    public void Clear()
    {
        ClearContent();
        pages.Clear();
        stack.Clear();
        CurrentPage = null;
        testLabel.Text = "";
        Write("Title", "");
        Write("Text", "");
        View.SetWidget("Image", ZuToolBox.GetEmptySprite(), setNativeSize: false);
    }

    /// <summary>Removes all pictures, links and separators.</summary>
    public void ClearContent()
    {
        foreach (var image in imagesParent.Children) image.Object.Destroy();
        foreach (var view in linksConts)
        {
            view.Destroy();
            view.Object.Destroy();
        }
        linksConts.Clear();
    }

    /// <summary>Creates the pictures in the text. Leaves out those that do not exist.</summary>
    public void CreateImages(List<ZuTextBoxImage> images)
    {
        foreach (var (tag, position) in images)
        {
            if (tag == "" || !ZuToolBox.GetResourceSprite(tag, out var sprite)) continue;
            var image = new SceneObject(tag, imagesParent).Add<Image>();
            image.Picture = sprite;
            image.Color = useImagesColor ? imagesColor : Color.White;
            image.CatchesPointer = false;
            image.Transform.Size = new(ImageSize);
            image.Transform.Offset = new(position.X, -position.Y - ImageSize / 2);
        }
    }

    /// <summary>Creates a clickable area for each link.</summary>
    public void CreateLinks(List<ZuTextBoxLink> links)
    {
        foreach (var (index, link) in links.Index())
        {
            var view = AddView(linkPrefab, linksParent, "Link", index, link.Position);
            view.Rect.Size = link.Size;
            view.OnViewEvent += ViewEventHandler;
        }
    }

    /// <summary>Creates the separators.</summary>
    /// <param name="separators">Distance of each separator from the top of the text.</param>
    public void CreateSeparators(List<int> separators)
    {
        foreach (var down in separators)
            AddView(separatorPrefab, separatorsParent, "Separator", separators.IndexOf(down), new(0, down)).PlayAnimation(UIAnimationEvent.Open);
    }

    /// <summary>Opens the page of a link when it is pressed, and reports the press to the UI hub.</summary>
    public void ViewEventHandler(ZuView view, ViewEvent happened)
    {
        if (happened != ViewEvent.MouseDown || CurrentPage?.Links?.ElementAtOrDefault(view.index) is not { } link) return;
        SendToUI(Message.TextBoxLink, ZuParams.New(link.Tag));
        _SetPage(link.Tag);
    }

    /// <summary>Called before a page is shown.</summary>
    protected virtual void OnPageChanged(string pageID) { }

    /// <summary>Called after a page was shown. Title and text may still follow with a delay.</summary>
    protected virtual void AfterPageChanged(string pageID, int textHeight) { }

    /// <summary>Called when the text of a new page appears.</summary>
    protected virtual void OnTextChanged(int textHeight) { }

    /// <summary>Called when the title of a new page appears.</summary>
    protected virtual void OnTitleChanged() { }

    protected override void Init()
    {
        textLabel.Object.GetOrAdd<Group>();
        testLabel ??= CreateTestLabel();
        imagesParent = CreateCorner("Images");
        linksParent = CreateCorner("Links");
        separatorsParent = CreateCorner("Separators");
        separatorsParent.AnchorMax = Vector2.One;
    }

    Label CreateTestLabel()
    {
        var twin = new SceneObject("Test", textLabel.Transform.Parent);
        twin.Add<Group>().Opacity = 0;
        var label = twin.Add<Label>();
        label.Style = textLabel.Style;
        label.Size = textLabel.Size;
        label.Bold = textLabel.Bold;
        label.Align = TextAlign.TopLeft;
        label.Wrap = textLabel.Wrap;
        label.Color = new(1, 0, 0, 0);
        return label;
    }

    Transform CreateCorner(string name)
    {
        var corner = new SceneObject(name, textLabel.Transform).Transform;
        corner.AnchorMin = corner.AnchorMax = Vector2.UnitY;
        return corner;
    }

    ZuView AddView(Template template, Transform parent, string name, int index, Vector2 position)
    {
        var view = View.AddChild(template.Create(parent).Get<ZuView>()!, parent);
        view.parent = View;
        view.index = index;
        view.Name = $"{name}{index}";
        view.Rect.Offset = new(position.X, -position.Y - TextSize / 2);
        linksConts.Add(view);
        return view;
    }

    /// <summary>Sets a text after a delay, unless another page is shown by then.</summary>
    void WriteLater(float delay, ZuTextBoxPage page, string widget, string text, Action then) => DelayedAction(delay, () =>
    {
        if (!this.IsAlive() || CurrentPage != page) return;
        Write(widget, text);
        then();
    });

    void Write(string widget, string text)
    {
        if (!View.TryGetWidget(widget, out var found)) return;
        found.SetText(text);
        found.SetTextDirect(text);
    }

    /// <summary>Returns the markup for a picture, a caption or a link.</summary>
    /// <param name="image">Name of the picture, or empty.</param>
    /// <param name="text">Text key of the caption, or empty.</param>
    /// <param name="link">Id of the page to open, or empty.</param>
    /// <param name="textToUpper">Whether to write the caption in capital letters.</param>
    public static string GetCommand(string image, string text = "", string link = "", bool textToUpper = false)
    {
        var caption = text == "" ? "" : textToUpper ? text.Translate().ToUpperInvariant() : text.Translate();
        return link != "" ? $"{{{image},{caption},{link}}}" : text != "" ? $"{{{image},{caption}}}" : $"{{{image}}}";
    }

    /// <summary>Parses the markup of a page and stores the result in the page itself. An unpaired brace remains text.</summary>
    public ZuTextBoxPage ParsePage(ZuTextBoxPage page)
    {
        var text = page.Text.Translate().Replace("\\n", "\n");
        if (useSeparators) text = text.Replace("\n\n", "\n{-}\n");
        if (useQuotesColor) text = QuotedWords().Replace(text, word => Colored(word.Value, quotesColor));
        var commands = new List<ZuTextBoxCommand>();
        var removed = 0;
        foreach (Match block in Blocks().Matches(text))
        {
            commands.Add(ReadBlock(block.Groups[1].Value.Split(','), commands.Count, block.Index - removed));
            removed += block.Length;
        }
        return new PageLayout(this, Blocks().Replace(text, ""), commands).Fill(page);
    }

    /// <summary>Returns the width of a text on one line.</summary>
    /// <param name="text">The text, which may contain tags.</param>
    /// <param name="untag">Whether to remove everything between angle brackets, and white space at the end, before measuring.</param>
    public int GetTextLength(string text, bool untag = false)
    {
        testLabel.Text = untag ? AnyTag().Replace(text.TrimEnd(), "") : text;
        return (int)testLabel.PreferredSize(float.PositiveInfinity).X;
    }

    /// <summary>Returns a marker followed by the spaces that reserve room for a picture.</summary>
    /// <param name="percent">Width to reserve, as a share of the usual one. Only used by the first call; later calls return the same result.</param>
    public string SpacesInImage(float percent)
    {
        if (spacesInImage == "")
        {
            var room = ImageSize / 2 * 6 / 5 * percent + GetTextLength(PageLayout.Marker);
            spacesInImage = PageLayout.Marker + " ";
            while (GetTextLength(spacesInImage) < room) spacesInImage += " ";
        }
        return spacesInImage + "  ";
    }

    internal TextLine[] LinesOf(string text)
    {
        testLabel.Transform.Size = textLabel.Transform.Size;
        testLabel.Text = text;
        return [.. testLabel.Lines];
    }

    ZuTextBoxCommand ReadBlock(string[] parts, int index, int pos)
    {
        var (image, text, link) = parts switch
        {
            [[PageLayout.Separator] dash] => ("", dash, ""),
            [var picture] => (picture, "", ""),
            [var picture, var caption] => (picture, caption, ""),
            _ => (parts[0], AsLink(parts[1]), parts[2]),
        };
        return new() { index = index, pos = pos, image = image, text = text, link = link };
    }

    string AsLink(string caption)
    {
        if (useLinksColor) caption = Colored(caption, linksColor);
        return useLinksItalic ? $"<i>{caption}</i>" : caption;
    }

    static string Colored(string text, Color color) => $"{ZuToolBox.ColorToString(color)}{text}</color>";

    [GeneratedRegex(@"\{([^{}]*)\}")]
    private static partial Regex Blocks();

    [GeneratedRegex("\"[^\\s]+\"")]
    private static partial Regex QuotedWords();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex AnyTag();

    /// <summary>Returns the parameters for <see cref="Setup"/> that determine the position of the box.</summary>
    public static ZuParams GetParams(Vector2 pivot, Vector2 anchorX, Vector2 anchorY, Vector2 offsetX, Vector2 offsetY) => new ZuParams()
        .AddByID("AnchorX", anchorX).AddByID("AnchorY", anchorY).AddByID("OffsetX", offsetX).AddByID("OffsetY", offsetY).AddByID("Pivot", pivot);

    /// <summary>
    /// Sets layout, sizes and colours of the box. A page among the parameters is parsed last, since that depends on the final
    /// width and text size.
    /// </summary>
    public void Setup(ZuParams bag)
    {
        if (bag.TryGetByID<Vector2>("BaseOffset", out var margins)) baseOffset = margins;
        var (hasImage, hasTitle) = (!bag.GetByID<bool>("NoImage"), !bag.GetByID<bool>("NoTitle"));
        var autoSize = !bag.ContainsByID("AutoSize") || bag.GetByID<bool>("AutoSize");
        if (!hasImage) View.SetWidget("Image", Vector2.Zero);
        if (!autoSize) textLabel.Get<SizeFitter>()?.Enabled = false;
        Place(bag);
        main?.Offset = new(-Display.Size.X, 0);
        if (bag.ContainsByID("TextSize")) textLabel.Size = testLabel.Size = bag.GetByID<int>("TextSize");
        if (!hasTitle) LeaveTitleOut(hasImage, autoSize);
        else if (bag.ContainsByID("TitleSize")) SizeTitle(bag, hasImage, autoSize);
        if (bag.Get<ZuTextBoxPage>() is { } page)
        {
            NewPage(page);
            if (autoSize) Rect.Size = Rect.Size with { Y = 2 * baseOffset.Y + (hasTitle ? titleLabel.Transform.ExtraSize.Y + baseOffset.Y : 0) + TextHeight };
        }
        main?.ExtraSize = Rect.Size;
        foreach (var (key, widget) in new[] { ("ColorBgr", "Background"), ("ColorText", "Text"), ("ColorTitle", "Title") })
            if (bag.TryGetByID<Color>(key, out var color)) View.SetWidget(widget, color, withAlpha: true);
    }

    void Place(ZuParams bag)
    {
        var (across, up) = (bag.GetByID<Vector2>("AnchorX"), bag.GetByID<Vector2>("AnchorY"));
        Rect.Pivot = bag.GetByID<Vector2>("Pivot");
        var x = Along(across, bag.GetByID<Vector2>("OffsetX"), Rect.Pivot.X);
        var y = Along(up, bag.GetByID<Vector2>("OffsetY"), Rect.Pivot.Y);
        (Rect.AnchorMin, Rect.AnchorMax) = (new(across.X, up.X), new(across.Y, up.Y));
        (Rect.Offset, Rect.ExtraSize) = (new(x.Offset, y.Offset), new(x.Size, y.Size));
    }

    /// <summary>
    /// Converts the given numbers to offset and size. With two different anchors, the numbers are margins; with equal anchors,
    /// position and size.
    /// </summary>
    static (float Offset, float Size) Along(Vector2 anchors, Vector2 numbers, float pivot) =>
        anchors.X == anchors.Y ? (numbers.X, numbers.Y) : (float.Lerp(numbers.X, -numbers.Y, pivot), -numbers.X - numbers.Y);

    void LeaveTitleOut(bool hasImage, bool autoSize)
    {
        var text = textLabel.Transform;
        View.SetWidget("Title", WidgetAnimation.None, AnimationTime, speed: 0);
        titleLabel.Transform.ExtraSize = Vector2.Zero;
        PutText(baseOffset.Y, autoSize);
        // A text with automatic size is still empty here, and will have at least one line.
        if (hasImage) View.SetWidget("Image", new Vector2((int)Math.Min(TextSize * TitleHeight, autoSize ? float.MaxValue : text.Size.Y)));
        SetLeft(text, 2 * baseOffset.X + (View.GetWidget("Image")?.Size.X ?? 0));
    }

    void SizeTitle(ZuParams bag, bool hasImage, bool autoSize)
    {
        var size = bag.GetByID<int>("TitleSize");
        var title = titleLabel.Transform;
        var height = (int)(size * TitleHeight);
        titleLabel.Size = size;
        title.ExtraSize = title.ExtraSize with { Y = height };
        if (hasImage) View.SetWidget("Image", new Vector2(height));
        SetLeft(title, baseOffset.X);
        PutText(2 * baseOffset.Y + height, autoSize);
        if (bag.GetByID<bool>("TextToTitleOffset")) SetLeft(textLabel.Transform, LeftOf(textLabel.Transform) + baseOffset.X + height);
    }

    /// <summary>Moves the text to a distance below the upper edge of the box. Without automatic size, the text extends to the lower margin.</summary>
    void PutText(float top, bool autoSize)
    {
        var text = textLabel.Transform;
        if (!autoSize) text.Size = text.Size with { Y = Rect.Size.Y - top - baseOffset.Y };
        text.Offset = text.Offset with { Y = -top - text.ExtraSize.Y * (1 - text.Pivot.Y) };
    }

    static float LeftOf(Transform rect) => rect.Offset.X - rect.ExtraSize.X * rect.Pivot.X;

    /// <summary>Moves the left edge. The right edge stays.</summary>
    static void SetLeft(Transform rect, float left)
    {
        var way = new Vector2(left - LeftOf(rect), 0);
        rect.ExtraSize -= way;
        rect.Offset += way * (1 - rect.Pivot.X);
    }
}
