using Vrex;

namespace Framework.Tests.Model.Economy;

/// <summary>Rank service that returns the rank that a test has set.</summary>
sealed class Ranks : StaticBehaviour, IRankSystem
{
    public override StaticType StaticType => StaticType.RankSystem;
    public IRank? Current { get; set; }
    public IRank? GetRank(int index) => Current;
    public IRank? GetRank(double current) => Current;
}

sealed class Rank : IRank
{
    public Action? OnUpdate { get; set; }
    public string Name => "";
    public Picture? IconSprite => null;
    public double Cost => 0;
    public Clamper? Expa { get; set; }
    public long Level { get; set; }
    public ReferenceCollection? Rewards => null;
    public string Icon => "";
}
