namespace Vrex;

/// <summary>Remembers whether the player has chosen this.</summary>
public class DataSelectableObject : Data
{
    public DataSelectableObject(string id, IReference reference) : base(id, reference) =>
        IsCurrent = ((ReferenceSelectableObject)reference).isDefault;

    public DataSelectableObject(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public bool IsCurrent { get; set; }

    public void SetCurrent(bool value)
    {
        if (IsCurrent == value) return;
        IsCurrent = value;
        Send();
    }

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["value"] = IsCurrent };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        IsCurrent = dictionary.Extract<bool>("value");
    }
}
