namespace Vrex;

/// <summary>Base class of all configuration records.</summary>
public abstract class ReferenceBase : IReference
{
    public string id = "";
    public ReferenceType type;

    Data? data;

    protected ReferenceBase() { }

    protected ReferenceBase(Dictionary<string, object?>? dictionary) => Deserealize(dictionary);

    [Saved] public virtual string Id { get => id; set => id = value; }
    [Saved] public long Order { get; set; } = -1;

    /// <summary>Version label. A new label resets the values that players have saved for this record.</summary>
    public string ClearVersion { get; set; } = "";

    /// <summary>Type in the saved dictionary. Some subclasses ignore the value that is read.</summary>
    [Saved("type")] ReferenceType SavedType { get => Type; set => type = value; }

    /// <summary>Whether lists in the game show the record.</summary>
    [Saved] public bool Draw { get; set; } = true;

    public virtual ReferenceType Type => type;

    /// <summary>Player's data for this record, or null if there is none.</summary>
    public virtual Data? Data => data ??= ExtensionsBase.GetData<Data>(Type, Id);

    /// <summary>Returns the id, which log lines about the record then contain.</summary>
    public override string ToString() => Id;

    public virtual Dictionary<string, object?> Serialize() => DictionarySerializer.Serialize(this);

    public virtual void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        DictionarySerializer.Deserialize(this, dictionary);
        OnDeserialized();
        (this as ILoadListener)?.OnLoaded();
    }

    /// <summary>Called after the record has been read from a dictionary. Subclasses recalculate values that may have been copied from another record.</summary>
    protected virtual void OnDeserialized() { }
}
