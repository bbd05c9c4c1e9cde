namespace Vrex;

/// <summary>The kinds of rooms in the office.</summary>
public class ReferenceRooms : ReferenceList<ReferenceRoom>;
