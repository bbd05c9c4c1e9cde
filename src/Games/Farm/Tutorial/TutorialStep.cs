namespace Vrex;

/// <summary>Steps of the tutorial, as they follow one another in <c>records/tutorials.json</c>. A saved game contains the number of a step.</summary>
public enum TutorialStep
{
    Plant, Collect, OpenPlanting, Sow, Back, SaveForPlot, SecondPlot, SaveForShop, OpenShop, Automate, Rain,
    SaveForThird, Sun, SaveForFourth, SixPlots, Market, Harvest,

    /// <summary>The tutorial is complete.</summary>
    Over,
}
