namespace Vrex;

/// <inheritdoc cref="ITutorial"/>
public class TutorialMergeGames : StaticBehaviour, ITutorial
{
    public override StaticType StaticType => StaticType.Tutorial;
    public bool IsComplete { get; set; }
}

/// <summary>Tells whether the tutorial is complete.</summary>
public interface ITutorial : IStatic
{
    bool IsComplete { get; }
}
