namespace Vrex;

/// <summary>A set of stages with a look of its own, which is owned from the start, bought, or earned by a quest.</summary>
public class ReferenceSeason : Reference
{
    public RequirementQuestComplete requirement = new();

    /// <summary>Owned and chosen from the start.</summary>
    [Saved] public bool isDefault;

    /// <summary>The product that brings it; empty for none.</summary>
    [Saved] public string purchaseId = "";
    [Saved] public long galleryId;

    public ReferenceSeason() => type = ReferenceType.Seasons;
}

public class ReferenceSeasons : ReferenceList<ReferenceSeason>;
