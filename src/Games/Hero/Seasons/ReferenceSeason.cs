namespace Vrex;

/// <summary>Configuration of a season, a set of stages with its own look. It is owned from the start, bought, or unlocked by a quest.</summary>
public class ReferenceSeason : Reference
{
    /// <summary>Quest that unlocks the season.</summary>
    public RequirementQuestComplete requirement = new();

    /// <summary>Whether the season is owned and selected from the start.</summary>
    [Saved] public bool isDefault;

    /// <summary>Id of the store product that unlocks the season, or empty.</summary>
    [Saved] public string purchaseId = "";

    /// <summary>Number of the season, by which it can be selected.</summary>
    [Saved] public long galleryId;

    public ReferenceSeason() => type = ReferenceType.Seasons;
}

public class ReferenceSeasons : ReferenceList<ReferenceSeason>;
