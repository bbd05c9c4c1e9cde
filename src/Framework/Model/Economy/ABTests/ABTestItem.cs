namespace Vrex;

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
