using Vrex;

namespace ZuTools;

/// <summary>The encyclopaedia of a game: its pages by id, in the markup of the text boxes.</summary>
public class ZuPedia : StaticBehaviour, IPedia
{
    public Dictionary<string, string> pages = [];

    public override StaticType StaticType => StaticType.Pedia;

    public bool GetPediaItem(string pageId, out string text) => pages.TryGetValue(pageId, out text!);
}

/// <summary>Knows the pages that a text box can lead to but does not hold itself.</summary>
public interface IPedia : IStatic
{
    bool GetPediaItem(string pageId, out string text);
}
