namespace Vrex;

/// <inheritdoc cref="ITutorial"/>
public class TutorialMergeGames : StaticBehaviour, ITutorial
{
    public override StaticType StaticType => StaticType.Tutorial;
    public bool IsComplete { get; set; }
}
