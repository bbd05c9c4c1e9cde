namespace Vrex;

/// <summary>Tries several values of a number, each with a part of the players. The game just reads the number.</summary>
public class ReferenceABTest : ReferenceBase
{
    /// <summary>The number that is tested.</summary>
    public ReferenceGetter dataValue = new();

    /// <summary>Whether the variant that a new player gets by chance is final, or can be replaced from afar.</summary>
    public bool enabled = true;
    public List<ABTestItem> items = [];

    public ReferenceABTest() => type = ReferenceType.Tests;
}

/// <summary>All tests of the game.</summary>
public class ReferenceABTests : ReferenceList<ReferenceABTest>
{
    /// <summary>Keeps the time of the first start; until that is over it is 0.</summary>
    public ReferenceGetter registrationDate = new();
}

/// <summary>One variant of a test.</summary>
public class ABTestItem
{
    public long id;

    /// <summary>How many players get it, compared with the others.</summary>
    public long weight = 100;

    /// <summary>What the tested number becomes.</summary>
    public double value = 1;
    public bool isDefault = true;
}
