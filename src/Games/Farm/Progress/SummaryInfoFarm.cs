namespace Vrex.FARM;

/// <summary>Sums of the bonuses that affect all plots: Weight (per seed), Earning and Accelerate.</summary>
public class SummaryInfoFarm : SummaryInfo;
