namespace Vrex;

/// <inheritdoc cref="ITutorial"/>
public class TutorialMergeGames : StaticBehaviour, ITutorial
{
    public override StaticType StaticType => StaticType.Tutorial;
    public bool IsComplete { get; set; }
}

/// <summary>Says whether the tutorial is over.</summary>
public interface ITutorial : IStatic
{
    bool IsComplete { get; }
}
