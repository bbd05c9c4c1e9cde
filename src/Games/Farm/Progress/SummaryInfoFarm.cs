namespace Vrex.FARM;

/// <summary>Combines the bonuses that affect all plots: per cent for each seed (Weight), gold (Earning) and length of an interval (Accelerate).</summary>
public class SummaryInfoFarm : SummaryInfo;
