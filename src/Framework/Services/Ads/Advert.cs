namespace Vrex;

/// <summary>An ad for one of our games.</summary>
public class Advert
{
    /// <summary>The path of the picture. It is large, so it is loaded when the ad is shown.</summary>
    public string picture = "";

    /// <summary>The key of the words that go with it.</summary>
    public string title = "";
}
