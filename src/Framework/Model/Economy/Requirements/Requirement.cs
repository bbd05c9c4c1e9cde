namespace Vrex;

/// <summary>A condition. Without a kind's own rule it holds.</summary>
public abstract class Requirement : ReferenceIcon, IRequirement
{
    public string description = "";

    protected Requirement() { }

    protected Requirement(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceType Type => ReferenceType.Requirement;

    /// <summary>Names the kind in the dictionary form.</summary>
    [Saved] public abstract string RequirementType { get; }

    /// <summary>Whether it stands for no condition at all.</summary>
    public virtual bool IsNull => false;
    public virtual string Description => description;

    public virtual string Text(IPayer payer) => "";
    public virtual bool Check(IPayer payer) => true;
    public virtual double Count(IPayer payer) => 0;
    public virtual double Percent(IPayer payer) => 1;
    public virtual void Update(IPayer payer) { }
}

/// <summary>A condition: whether it holds now, how far it is, and how to say so.</summary>
public interface IRequirement
{
    string Id { get; }
    bool IsNull { get; }
    string Icon { get; }
    string Description { get; }
    string Text(IPayer payer);
    bool Check(IPayer payer);
    double Count(IPayer payer);
    double Percent(IPayer payer);
    void Update(IPayer payer);
}
