/*
 * Looks up department and room configuration in the two lists held here, and leaves any other type
 * to the base container.
 */
namespace Vrex;

/// <summary>Configuration of the office game.</summary>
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
