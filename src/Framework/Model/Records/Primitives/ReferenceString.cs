namespace Vrex;

/// <summary>Definition of a saved text, such as the player's name.</summary>
public class ReferenceString : ReferenceBase
{
    [Saved] public string defaultValue = "";

    public ReferenceString() => type = ReferenceType.Strings;
}

/// <summary>Definitions of all saved texts.</summary>
public class ReferenceStrings : ReferenceList<ReferenceString>;
