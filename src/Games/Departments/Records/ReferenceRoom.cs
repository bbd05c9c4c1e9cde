namespace Vrex;

/// <summary>Configuration of a room.</summary>
public class ReferenceRoom : Reference
{
    public ReferenceRoom() => type = ReferenceType.Room;
}

/// <summary>Configuration of all rooms.</summary>
public class ReferenceRooms : ReferenceList<ReferenceRoom>;
