namespace Vrex;

/// <summary>Tutorial that guides the player step by step.</summary>
public class ReferenceTutorial : ReferenceBase
{
    [Saved] public ReferenceTutorialSteps steps = new();

    public ReferenceTutorial() => type = ReferenceType.Tutorials;
}

/// <summary>All tutorials of a game.</summary>
public class ReferenceTutorials : ReferenceList<ReferenceTutorial>;
