namespace Vrex;

/// <summary>One whose target the game draws anew each time, between two bounds.</summary>
public class ReferenceQuestResourceRandomized : ReferenceQuestResource
{
    public long minValue;
    public long maxValue;
}
