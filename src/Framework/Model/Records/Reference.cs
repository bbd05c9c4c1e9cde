namespace Vrex;

/// <summary>A record with a name and a template: the base of most configuration.</summary>
public abstract class Reference : ReferenceIcon
{
    public string name = "";
    public string prefab = "";

    protected Reference() { }

    protected Reference(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>The key of the translated name.</summary>
    public virtual string Name { get => name; set => name = value; }

    /// <summary>The path of the template.</summary>
    public string Prefab { get => prefab; set => prefab = value; }

    public override Dictionary<string, object?> Serialize() =>
        new(base.Serialize()) { ["name"] = name, ["prefab"] = prefab };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        name = dictionary.Extract<string>("name") ?? "";
        prefab = dictionary.Extract<string>("prefab") ?? "";
    }
}
