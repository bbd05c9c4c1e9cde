namespace Vrex;

/// <summary>Remembers whether the player has chosen this.</summary>
public class DataSelectableObject : Data
{
    public DataSelectableObject(string id, IReference reference) : base(id, reference) =>
        IsCurrent = ((ReferenceSelectableObject)reference).isDefault;

    public DataSelectableObject(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved("value")] public bool IsCurrent { get; set; }

    public void SetCurrent(bool value)
    {
        if (IsCurrent == value) return;
        IsCurrent = value;
        Send();
    }
}
