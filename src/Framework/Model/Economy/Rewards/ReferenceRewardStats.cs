namespace Vrex;

/// <summary>Reward for a finished round, calculated from the round's statistics.</summary>
public class ReferenceRewardStats : ReferenceRewardUniversal
{
    /// <summary>Ad to watch for getting the reward once more.</summary>
    [Saved] public ReferencePriceAds priceAds = new();

    /// <summary>Value of one point in each statistic. Their sum is the basic reward.</summary>
    [Saved] public List<ParameterValue> additiveParameters = [];

    /// <summary>Increase of the basic reward for one point in each statistic, as a fraction: 0.1 adds a tenth.</summary>
    [Saved] public List<ParameterValue> multiplyParameters = [];

    IReadOnlyDictionary<string, double>? stats;

    public ReferenceRewardStats() { }

    public ReferenceRewardStats(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string PriceType => "reward.stats";

    /// <summary>Sets the statistics of the round. <see cref="GetAmount"/> needs them.</summary>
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

    /// <summary>Shows the ad for getting the reward once more. The caller gives the reward.</summary>
    /// <param name="callback">Called with whether the ad was watched to the end.</param>
    /// <returns>Whether an ad has started.</returns>
    public bool GetAds(IPayer payer, Action<bool>? callback) => priceAds.Pay(payer, callback, 1);

    static double Sum(List<ParameterValue> parameters, IReadOnlyDictionary<string, double> stats) =>
        parameters.Sum(parameter => stats.GetValueOrDefault(parameter.key) * parameter.value);
}

/// <summary>Rewards for a finished round.</summary>
public class ReferenceRewardsStats : ReferenceList<ReferenceRewardStats>;
