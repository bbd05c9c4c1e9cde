namespace Vrex;

/// <summary>Holds as long as the player is below a rank.</summary>
public class RequirementUserLevel : Requirement
{
    [Saved] public long level = 1;

    public RequirementUserLevel() { }

    public RequirementUserLevel(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string RequirementType => "requirement.userLevel";

    public override bool Check(IPayer payer) => (MonoBehaviourBase.RankSystem?.Current?.Level ?? 0) < level;
}
