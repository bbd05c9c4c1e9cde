namespace Vrex;

/// <summary>All tests of the game.</summary>
public class ReferenceABTests : ReferenceList<ReferenceABTest>
{
    /// <summary>Keeps the time of the first start; until that is over it is 0.</summary>
    public ReferenceGetter registrationDate = new();
}
