namespace Vrex;

/// <summary>Fulfilled while the player's rank is below a given level.</summary>
public class RequirementUserLevel : Requirement
{
    /// <summary>First rank at which the condition is no longer fulfilled.</summary>
    [Saved] public long level = 1;

    public RequirementUserLevel() { }

    public RequirementUserLevel(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string RequirementType => "requirement.userLevel";

    public override bool Check(IPayer payer) => (MonoBehaviourBase.RankSystem?.Current?.Level ?? 0) < level;
}
