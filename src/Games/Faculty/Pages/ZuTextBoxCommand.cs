namespace ZuTools;

/// <summary>A block of a page's markup: a picture, a link or a separator.</summary>
public class ZuTextBoxCommand
{
    /// <summary>Index among the blocks of the page.</summary>
    public int index;

    /// <summary>Name of the picture, or empty if there is none.</summary>
    public string image = "";

    /// <summary>Id of the page that the block opens, or empty if it is no link.</summary>
    public string link = "";

    /// <summary>Caption after the picture. "-" without picture and link is a separator.</summary>
    public string text = "";

    /// <summary>Position in the text without blocks.</summary>
    public int pos;

    public bool HasImage => image != "";
    public bool HasLink => link != "";

    /// <summary>Id of the linked page, or the caption if there is none.</summary>
    public string Link => HasLink ? link : text;
}
