namespace Vrex;

/// <summary>The faculty's bonuses. They come from its content alone, never from a dictionary.</summary>
public class ReferenceFaculty : ReferenceList<ReferenceBonusFarm>
{
    public override IReference CreateItem(Dictionary<string, object?> dictionary) =>
        throw new NotSupportedException("The faculty's bonuses can't be read from a dictionary.");
}

/// <summary>The configuration: the ranks and the faculty's bonuses.</summary>
public class ReferencesContainerFaculty : ReferencesContainerBase
{
    public ReferenceRanks ranks = new();
    public ReferenceFaculty faculty = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.Faculty => faculty,
        ReferenceType.Ranks => ranks,
        _ => base.Find(type),
    };
}
