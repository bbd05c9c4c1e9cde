namespace Vrex;

/// <summary>A setting or a one-time switch, such as "bools.privacyPolicy".</summary>
public class ReferenceBool : ReferenceBase
{
    public bool defaultValue;

    public ReferenceBool() => type = ReferenceType.Bools;

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["defaultValue"] = defaultValue };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        defaultValue = dictionary.Extract<bool>("defaultValue");
    }
}

/// <summary>All switches that the game keeps.</summary>
public class ReferenceBools : ReferenceList<ReferenceBool>;
