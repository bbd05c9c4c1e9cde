using Vrex;

namespace ZuTools;

/// <summary>The encyclopaedia of a game: its pages by id, in the markup of the text boxes.</summary>
public class ZuPedia : StaticBehaviour, IPedia
{
    public Dictionary<string, string> pages = [];

    public override StaticType StaticType => StaticType.Pedia;

    public bool GetPediaItem(string pageId, out string text) => pages.TryGetValue(pageId, out text!);
}
