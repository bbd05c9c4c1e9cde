namespace Vrex;

/// <summary>The configuration of the office.</summary>
public class ReferencesContainer : ReferencesContainerBase
{
    public ReferenceDepartments departments = new();
    public ReferenceRooms rooms = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.Department => departments,
        ReferenceType.Room => rooms,
        _ => base.Find(type),
    };
}
