namespace Vrex;

/// <summary>Player's data for one of several things to choose from, such as a skin. Stores whether it is the selected one.</summary>
public class DataSelectableObject : Data
{
    public DataSelectableObject(string id, IReference reference) : base(id, reference) =>
        IsCurrent = ((ReferenceSelectableObject)reference).isDefault;

    public DataSelectableObject(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Whether the player has selected this item.</summary>
    [Saved("value")] public bool IsCurrent { get; set; }

    public void SetCurrent(bool value)
    {
        if (IsCurrent == value) return;
        IsCurrent = value;
        Send();
    }
}
