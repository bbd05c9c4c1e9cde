using System.Diagnostics.CodeAnalysis;
using Vrex;

namespace ZuTools;

/// <summary>The encyclopaedia of a game: its pages by id, written in the markup of text boxes.</summary>
public class ZuPedia : StaticBehaviour, IPedia
{
    public Dictionary<string, Article> pages = [];

    public override StaticType StaticType => StaticType.Pedia;

    /// <summary>Creates the page with this id. Always a new object, since a text box changes the page when it parses it.</summary>
    public bool GetPediaItem(string pageId, [NotNullWhen(true)] out ZuTextBoxPage? page)
    {
        page = pages.TryGetValue(pageId, out var article) ? new(pageId, article.title.Translate(), article.text, article.image) : null;
        return page != null;
    }

    /// <summary>Content of a page.</summary>
    public class Article
    {
        /// <summary>Keys of translated texts.</summary>
        public string title = "", text = "";

        /// <summary>Name of one of the toolkit's pictures.</summary>
        public string image = "";
    }
}

/// <summary>Provides the pages that text boxes link to but don't contain themselves.</summary>
public interface IPedia : IStatic
{
    /// <summary>Gets the page with this id. Returns whether there is one.</summary>
    bool GetPediaItem(string pageId, [NotNullWhen(true)] out ZuTextBoxPage? page);
}
