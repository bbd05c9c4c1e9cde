using Vrex;

namespace ZuTools;

/// <summary>Knows the pages that a text box can lead to but does not hold itself.</summary>
public interface IPedia : IStatic
{
    bool GetPediaItem(string pageId, out string text);
}
