namespace Vrex;

/// <summary>A set of stages with a look of its own, which is owned from the start, bought, or earned by a quest.</summary>
public class ReferenceSeason : Reference
{
    public RequirementQuestComplete requirement = new();
    public long galleryId;

    /// <summary>Owned and chosen from the start.</summary>
    public bool isDefault;

    /// <summary>The product that brings it; empty for none.</summary>
    public string purchaseId = "";

    public ReferenceSeason() => type = ReferenceType.Seasons;

    public override Dictionary<string, object?> Serialize() =>
        new(base.Serialize()) { ["isDefault"] = isDefault, ["purchaseId"] = purchaseId, ["galleryId"] = galleryId };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        isDefault = dictionary.Extract<bool>("isDefault");
        purchaseId = dictionary.Extract<string>("purchaseId") ?? "";
        galleryId = dictionary.Extract<long>("galleryId");
    }
}

public class ReferenceSeasons : ReferenceList<ReferenceSeason>;
