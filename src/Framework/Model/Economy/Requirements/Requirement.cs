namespace Vrex;

/// <summary>Base class of conditions. A condition is always fulfilled unless a subclass overrides <see cref="Check"/>.</summary>
public abstract class Requirement : ReferenceIcon, IRequirement
{
    public string description = "";

    protected Requirement() { }

    protected Requirement(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceType Type => ReferenceType.Requirement;

    /// <summary>Name of this class in saved dictionaries, such as "requirement.quest".</summary>
    [Saved] public abstract string RequirementType { get; }

    /// <summary>Whether this is a placeholder without a condition.</summary>
    public virtual bool IsNull => false;
    public virtual string Description => description;

    public virtual string Text(IPayer payer) => "";
    public virtual bool Check(IPayer payer) => true;
    public virtual double Count(IPayer payer) => 0;
    public virtual double Percent(IPayer payer) => 1;
    public virtual void Update(IPayer payer) { }
}

/// <summary>Condition that can tell whether it is fulfilled, and show its progress.</summary>
public interface IRequirement
{
    string Id { get; }

    /// <summary>Whether this is a placeholder without a condition.</summary>
    bool IsNull { get; }
    string Icon { get; }
    string Description { get; }

    /// <summary>Returns the progress or the remaining time as text.</summary>
    string Text(IPayer payer);

    /// <summary>Returns whether the condition is fulfilled.</summary>
    bool Check(IPayer payer);

    /// <summary>Returns how many times the condition has been fulfilled. Only waiting times count this; others return 0.</summary>
    double Count(IPayer payer);

    /// <summary>Returns the progress, from 0 to 1.</summary>
    double Percent(IPayer payer);

    /// <summary>Restarts a waiting time. Does nothing for other conditions.</summary>
    void Update(IPayer payer);
}
