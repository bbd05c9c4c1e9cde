namespace Vrex;

/// <summary>Tells other services whether the harbour's tutorial is complete. <see cref="PanelTutorial"/> shows its steps.</summary>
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
