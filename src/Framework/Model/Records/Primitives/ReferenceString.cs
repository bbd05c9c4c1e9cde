namespace Vrex;

/// <summary>A text that belongs to the player, such as the name.</summary>
public class ReferenceString : ReferenceBase
{
    [Saved] public string defaultValue = "";

    public ReferenceString() => type = ReferenceType.Strings;
}

/// <summary>All texts that the game keeps.</summary>
public class ReferenceStrings : ReferenceList<ReferenceString>;
