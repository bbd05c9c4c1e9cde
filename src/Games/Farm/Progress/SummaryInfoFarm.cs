namespace Vrex.FARM;

/// <summary>Adds up what acts on all plots at once. The farm needs the summaries of Weight, Earning and Accelerate.</summary>
public class SummaryInfoFarm : SummaryInfo;
