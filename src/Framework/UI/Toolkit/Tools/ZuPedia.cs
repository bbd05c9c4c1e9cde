using System.Diagnostics.CodeAnalysis;
using Vrex;

namespace ZuTools;

/// <summary>The encyclopaedia of a game: its pages by id, in the markup of the text boxes.</summary>
public class ZuPedia : StaticBehaviour, IPedia
{
    public Dictionary<string, Article> pages = [];

    public override StaticType StaticType => StaticType.Pedia;

    /// <summary>A fresh page each time, since a box parses it in place.</summary>
    public bool GetPediaItem(string pageId, [NotNullWhen(true)] out ZuTextBoxPage? page)
    {
        page = pages.TryGetValue(pageId, out var article) ? new(pageId, article.title.Translate(), article.text, article.image) : null;
        return page != null;
    }

    /// <summary>What a page is made from.</summary>
    public class Article
    {
        /// <summary>Keys of texts.</summary>
        public string title = "", text = "";

        /// <summary>The name of one of the toolkit's pictures.</summary>
        public string image = "";
    }
}

/// <summary>Knows the pages that a text box can lead to but does not hold itself.</summary>
public interface IPedia : IStatic
{
    bool GetPediaItem(string pageId, [NotNullWhen(true)] out ZuTextBoxPage? page);
}
