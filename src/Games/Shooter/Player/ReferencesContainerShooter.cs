namespace Vrex;

/// <summary>The configuration of the shooter: the common records and the ranks.</summary>
public class ReferencesContainerShooter : ReferencesContainerBase
{
    public ReferenceRanks ranks = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type == ReferenceType.Ranks ? ranks : base.Find(type);
}
