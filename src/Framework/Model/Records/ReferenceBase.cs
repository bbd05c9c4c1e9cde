namespace Vrex;

/// <summary>What every configuration record has.</summary>
public abstract class ReferenceBase : IReference
{
    public string id = "";
    public ReferenceType type;

    Data? data;

    protected ReferenceBase() { }

    protected ReferenceBase(Dictionary<string, object?>? dictionary) => Deserealize(dictionary);

    [Saved] public virtual string Id { get => id; set => id = value; }
    [Saved] public long Order { get; set; } = -1;
    public string ClearVersion { get; set; } = "";

    /// <summary>Some kinds know theirs, whatever the field says.</summary>
    [Saved("type")] ReferenceType SavedType { get => Type; set => type = value; }
    [Saved] public bool Draw { get; set; } = true;

    public virtual ReferenceType Type => type;
    public virtual Data? Data => data ??= ExtensionsBase.GetData<Data>(Type, Id);

    public virtual Dictionary<string, object?> Serialize() => DictionarySerializer.Serialize(this);

    public virtual void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        DictionarySerializer.Deserialize(this, dictionary);
        OnDeserialized();
        (this as ILoadListener)?.OnLoaded();
    }

    /// <summary>For what a form says, but this record has to work out itself: a form is often the copy of another record's.</summary>
    protected virtual void OnDeserialized() { }
}
