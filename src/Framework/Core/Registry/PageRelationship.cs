namespace Vrex;

/// <summary>Where the player gets to who cancels a page.</summary>
public class PageRelationship
{
    public Page currentPage;

    /// <summary>None: the page stays.</summary>
    public Page previousPage;
    public bool isBattleRelation;
}
