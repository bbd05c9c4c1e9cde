namespace Vrex;

/// <summary>Saved data of a department: its rooms. Any change of a room also counts as a change of the department.</summary>
public class DataDepartment : Data
{
    public DataDepartment(string id, IReference reference) : base(id, reference) => Rooms.OnChangedCollection += Send;

    public DataDepartment(Dictionary<string, object?>? dictionary) : base(dictionary) => Rooms.OnChangedCollection += Send;

    [Saved] public DataRooms Rooms { get; } = new();
}

/// <summary>Saved data of the player's departments.</summary>
public class DataDepartments : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Department;
    public override Data Create(IReference record) => new DataDepartment(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataDepartment(dictionary);
}
