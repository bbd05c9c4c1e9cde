namespace Vrex;

/// <summary>A room that a department can have.</summary>
public class ReferenceRoom : Reference
{
    public ReferenceRoom() => type = ReferenceType.Room;
}

/// <summary>The kinds of rooms in the office.</summary>
public class ReferenceRooms : ReferenceList<ReferenceRoom>;
