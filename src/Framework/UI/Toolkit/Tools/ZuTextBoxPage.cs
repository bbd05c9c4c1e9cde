namespace ZuTools;

/// <summary>One page of a text box. Parsing replaces its markup with the text to show and stores the positions of images, links and separators.</summary>
public class ZuTextBoxPage
{
    /// <param name="titleImage">Name of one of the toolkit's pictures; empty for none.</param>
    public ZuTextBoxPage(string id, string title, string text, string titleImage = "", List<ZuTextBoxImage>? images = null, List<ZuTextBoxLink>? links = null)
        : this(id, title, text, titleImage == "" ? ZuToolBox.GetEmptySprite() : ZuToolBox.LoadSprite(titleImage), images, links) { }

    public ZuTextBoxPage(string id, string title, string text, Picture? titleImage, List<ZuTextBoxImage>? images = null, List<ZuTextBoxLink>? links = null)
    {
        ID = id;
        Title = title;
        Text = text;
        TitleImage = titleImage;
        Images = images;
        Links = links;
        ZuDebug.Log(DebugType.Temp, "[TBPage '{0}': {1}\n{2}\n{3}\n{4}\n{5}]", id, title, text, titleImage?.Name, Listed(images), Listed(links));
    }

    public string ID { get; }
    public string Title { get; }

    /// <summary>Markup or its key. After parsing, the rich text to show.</summary>
    public string Text { get; private set; }
    public Picture? TitleImage { get; }
    public List<ZuTextBoxImage>? Images { get; private set; }
    public List<ZuTextBoxLink>? Links { get; private set; }

    /// <summary>Distance of each separator line from the upper edge of the text, in units of the layout.</summary>
    public List<int>? Separators { get; private set; }

    public ZuTextBoxPage SetText(string text)
    {
        Text = text;
        return this;
    }

    public ZuTextBoxPage SetImages(List<ZuTextBoxImage> images)
    {
        Images = images;
        ZuDebug.Log(DebugType.Temp, "Images {0}", images.Count);
        return this;
    }

    public ZuTextBoxPage SetLinks(List<ZuTextBoxLink> links)
    {
        Links = links;
        return this;
    }

    public ZuTextBoxPage SetSeparators(List<int> separators)
    {
        Separators = separators;
        return this;
    }

    static string Listed<T>(List<T>? list) => list == null ? "NULL" : ZuToolBox.ToStringF(list);
}

/// <summary>A picture in the text, given by its name. The position is measured right and down from the text's upper left corner.</summary>
public record ZuTextBoxImage(string Tag, Vector2 Position);

/// <summary>An area that opens the page with this id when it is clicked.</summary>
public record ZuTextBoxLink(string Tag, Vector2 Position, Vector2 Size);
