namespace ZuTools;

/// <summary>One page of a text box. Parsing turns its markup into the text to show, and notes where the rest goes.</summary>
public class ZuTextBoxPage
{
    /// <param name="titleImage">The name of one of the toolkit's pictures; empty for none.</param>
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

    /// <summary>Markup, or the key of it; rich text once the page is parsed.</summary>
    public string Text { get; private set; }
    public Picture? TitleImage { get; }
    public List<ZuTextBoxImage>? Images { get; private set; }
    public List<ZuTextBoxLink>? Links { get; private set; }

    /// <summary>How far below the text's upper edge each one lies.</summary>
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

/// <summary>A picture in a line of text, by its name. Places count right and down from the text's upper left corner.</summary>
public record ZuTextBoxImage(string Tag, Vector2 Position);

/// <summary>Where a press leads to the page with that id.</summary>
public record ZuTextBoxLink(string Tag, Vector2 Position, Vector2 Size);
