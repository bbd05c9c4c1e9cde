namespace Vrex;

/// <summary>One of several things of which the player has chosen one: a skin, a weapon, a colour.</summary>
public class ReferenceSelectableObject : Reference
{
    /// <summary>Whether it is the chosen one until the player chooses.</summary>
    [Saved] public bool isDefault;

    public ReferenceSelectableObject() => type = ReferenceType.Selectable;
}
