namespace Vrex;

/// <summary>Configuration of the faculty's bonuses. Comes from content files only, never from a dictionary.</summary>
public class ReferenceFaculty : ReferenceList<ReferenceBonusFarm>
{
    public override IReference CreateItem(Dictionary<string, object?> dictionary) =>
        throw new NotSupportedException("The faculty's bonuses can't be read from a dictionary.");
}

/// <summary>Configuration of the faculty: the ranks and the bonuses.</summary>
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
