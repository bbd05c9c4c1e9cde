namespace Vrex;

/// <summary>Pays for the statistics of a finished battle.</summary>
public interface IAwards : IStatic;

/// <summary>What each unit of one statistic is worth.</summary>
public class AwardParameter
{
    public string name = "";
    public StatisticParameter parameterType = StatisticParameter.None;
    public int experience, credits;

    public AwardParameter() { }

    public AwardParameter(int experience, int credits, StatisticParameter parameterType) =>
        (this.experience, this.credits, this.parameterType) = (experience, credits, parameterType);

    public StatisticParameter ParameterType { get => parameterType; set => parameterType = value; }
    public int Experience { get => experience; set => experience = value; }
    public int Credits { get => credits; set => credits = value; }
}
