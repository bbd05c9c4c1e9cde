namespace ZuTools;

/// <summary>One block of a page's markup.</summary>
public class ZuTextBoxCommand
{
    /// <summary>Its place among the page's blocks.</summary>
    public int index;

    /// <summary>The name of a picture, and the id of a page; either may be empty.</summary>
    public string image = "", link = "";

    /// <summary>What is shown after the picture.</summary>
    public string text = "";

    /// <summary>Where it stands in the text without any blocks.</summary>
    public int pos;

    public bool HasImage => image != "";
    public bool HasLink => link != "";
    public string Link => HasLink ? link : text;
}
