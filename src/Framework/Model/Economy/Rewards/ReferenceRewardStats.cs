namespace Vrex;

/// <summary>A reward for a finished round, worked out from its figures.</summary>
public class ReferenceRewardStats : ReferenceRewardUniversal
{
    /// <summary>The ad that gives the reward again.</summary>
    [Saved] public ReferencePriceAds priceAds = new();

    /// <summary>What each figure is worth.</summary>
    [Saved] public List<ParameterValue> additiveParameters = [];

    /// <summary>By how much of the whole each figure raises it.</summary>
    [Saved] public List<ParameterValue> multiplyParameters = [];

    IReadOnlyDictionary<string, double>? stats;

    public ReferenceRewardStats() { }

    public ReferenceRewardStats(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string PriceType => "reward.stats";

    /// <summary>Takes the figures of the round.</summary>
    public void SetDictionary(IReadOnlyDictionary<string, double> stats) => this.stats = stats;

    public void AddMultiplyParameter(ParameterValue parameter) => multiplyParameters.Add(parameter);

    public override double GetAmount(IPayer payer, long count)
    {
        if (stats is null)
        {
            Log.Error("Stats is null!!!", this);
            return 0;
        }
        return Math.Round(Sum(additiveParameters, stats) * (1 + Sum(multiplyParameters, stats)));
    }

    /// <param name="callback">Hears whether the ad was watched.</param>
    public bool GetAds(IPayer payer, Action<bool>? callback) => priceAds.Pay(payer, callback, 1);

    static double Sum(List<ParameterValue> parameters, IReadOnlyDictionary<string, double> stats) =>
        parameters.Sum(parameter => stats.GetValueOrDefault(parameter.key) * parameter.value);
}

/// <summary>The rewards of a finished round.</summary>
public class ReferenceRewardsStats : ReferenceList<ReferenceRewardStats>;
