namespace Vrex;

/// <summary>What every configuration record has.</summary>
public abstract class ReferenceBase : IReference
{
    public string id = "";
    public ReferenceType type;
    public long order = -1;
    public string clearVersion = "";
    public bool draw = true;

    Data? data;

    protected ReferenceBase() { }

    protected ReferenceBase(Dictionary<string, object?>? dictionary) => Deserealize(dictionary);

    public virtual string Id { get => id; set => id = value; }
    public virtual ReferenceType Type => type;
    public virtual Data? Data => data ??= ExtensionsBase.GetData<Data>(Type, Id);
    public string ClearVersion => clearVersion;
    public long Order { get => order; set => order = value; }
    public bool Draw => draw;

    public virtual Dictionary<string, object?> Serialize() => new()
    {
        ["id"] = Id,
        ["order"] = order,
        ["type"] = (long)Type,
        ["draw"] = draw,
    };

    public virtual void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        Id = dictionary.Extract<string>("id") ?? "";
        order = dictionary.Extract<long>("order");
        type = (ReferenceType)dictionary.Extract<long>("type");
        draw = dictionary.Extract<bool>("draw");
    }
}
