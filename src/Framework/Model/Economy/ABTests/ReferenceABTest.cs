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
