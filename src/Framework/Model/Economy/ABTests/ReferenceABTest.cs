namespace Vrex;

/// <summary>A/B test that gives players different values of one saved number. The game simply reads that number.</summary>
public class ReferenceABTest : ReferenceBase
{
    /// <summary>Reference to the saved number that is tested.</summary>
    public ReferenceGetter dataValue = new();

    /// <summary>Whether a randomly assigned variant is final. If not, remote settings can still replace it.</summary>
    public bool enabled = true;
    public List<ABTestItem> items = [];

    public ReferenceABTest() => type = ReferenceType.Tests;
}

/// <summary>All A/B tests of a game.</summary>
public class ReferenceABTests : ReferenceList<ReferenceABTest>
{
    /// <summary>Reference to the saved time of the first start. It is 0 until the first start has finished loading.</summary>
    public ReferenceGetter registrationDate = new();
}

/// <summary>One variant of an A/B test.</summary>
public class ABTestItem
{
    public long id;

    /// <summary>Relative probability of this variant.</summary>
    public long weight = 100;

    /// <summary>Value that the tested number gets.</summary>
    public double value = 1;

    /// <summary>Marks the variant that leaves the number as it was. The game does not read it.</summary>
    public bool isDefault = true;
}
