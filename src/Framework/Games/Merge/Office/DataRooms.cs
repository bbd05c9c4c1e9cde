/*
 * Builds the rooms that a DataDepartment holds; it answers OnChangedCollection here with its own
 * Send.
 */
namespace Vrex;

/// <summary>The rooms of one department.</summary>
public class DataRooms : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Room;
    public override Data Create(IReference record) => new DataRoom(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataRoom(dictionary);
}
