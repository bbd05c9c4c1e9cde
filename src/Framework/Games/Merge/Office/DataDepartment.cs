namespace Vrex;

/// <summary>A department with the rooms that it has so far. A change of a room is one of the department.</summary>
public class DataDepartment : Data
{
    public DataDepartment(string id, IReference reference) : base(id, reference) => Rooms.OnChangedCollection += Send;

    public DataDepartment(Dictionary<string, object?>? dictionary) : base(dictionary) => Rooms.OnChangedCollection += Send;

    public DataRooms Rooms { get; } = new();

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["rooms"] = Rooms.Serialize() };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        Rooms.Extract(dictionary.Extract<Dictionary<string, object?>>("rooms"));
    }
}
