namespace Vrex;

/// <summary>A text that belongs to the player, such as the name.</summary>
public class ReferenceString : ReferenceBase
{
    public string defaultValue = "";

    public ReferenceString() => type = ReferenceType.Strings;

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["defaultValue"] = defaultValue };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        defaultValue = dictionary.Extract<string>("defaultValue") ?? "";
    }
}

/// <summary>All texts that the game keeps.</summary>
public class ReferenceStrings : ReferenceList<ReferenceString>;
