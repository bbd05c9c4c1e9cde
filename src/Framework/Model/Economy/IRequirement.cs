namespace Vrex;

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
