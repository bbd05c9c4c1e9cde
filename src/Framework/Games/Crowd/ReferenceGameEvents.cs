namespace Vrex;

/// <summary>All special days of the game.</summary>
public class ReferenceGameEvents : ReferenceList<ReferenceGameEvent>
{
    /// <summary>Seconds between the end of one and the start of the next.</summary>
    public double delay = 86400;
}
