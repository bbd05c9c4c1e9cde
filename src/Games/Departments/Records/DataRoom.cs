namespace Vrex;

/// <summary>Saved data of a room. Any change of a workplace also counts as a change of the room.</summary>
public class DataRoom : Data
{
    public DataRoom(string id, IReference reference) : base(id, reference) => Workplaces.OnChangedCollection += Send;

    public DataRoom(Dictionary<string, object?>? dictionary) : base(dictionary) => Workplaces.OnChangedCollection += Send;

    [Saved] public DataWorkplaces Workplaces { get; } = new();

    /// <summary>Whether the player has bought the room. Nothing in the game sells rooms yet.</summary>
    [Saved] public bool Bought { get; set; }
}

/// <summary>Saved data of the rooms of one department.</summary>
public class DataRooms : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Room;
    public override Data Create(IReference record) => new DataRoom(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataRoom(dictionary);
}
