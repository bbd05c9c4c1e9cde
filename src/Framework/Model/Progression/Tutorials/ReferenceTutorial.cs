namespace Vrex;

/// <summary>Leads a player through the game step by step.</summary>
public class ReferenceTutorial : ReferenceBase
{
    public ReferenceTutorialSteps steps = new();

    public ReferenceTutorial() => type = ReferenceType.Tutorials;

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["steps"] = steps.Serialize() };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        steps.Deserealize(dictionary.Extract<Dictionary<string, object?>>("steps"));
    }
}

/// <summary>All tutorials of a game.</summary>
public class ReferenceTutorials : ReferenceList<ReferenceTutorial>;
