namespace Vrex;

/// <summary>The common configuration, and the ranks.</summary>
public class ReferencesContainerShooter : ReferencesContainerBase
{
    public ReferenceRanks ranks = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type == ReferenceType.Ranks ? ranks : base.Find(type);
}
