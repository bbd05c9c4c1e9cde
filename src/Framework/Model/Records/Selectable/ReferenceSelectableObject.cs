namespace Vrex;

/// <summary>One of several things of which the player has chosen one: a skin, a weapon, a colour.</summary>
public class ReferenceSelectableObject : Reference
{
    /// <summary>Whether it is the chosen one until the player chooses.</summary>
    public bool isDefault;

    public ReferenceSelectableObject() => type = ReferenceType.Selectable;

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["isDefault"] = isDefault };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        isDefault = dictionary.Extract<bool>("isDefault");
    }
}
