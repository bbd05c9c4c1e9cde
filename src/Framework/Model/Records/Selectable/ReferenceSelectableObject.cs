namespace Vrex;

/// <summary>One of several things of which the player selects one, such as a skin, a weapon or a colour.</summary>
public class ReferenceSelectableObject : Reference
{
    /// <summary>Whether this is selected until the player makes a choice.</summary>
    [Saved] public bool isDefault;

    public ReferenceSelectableObject() => type = ReferenceType.Selectable;
}
