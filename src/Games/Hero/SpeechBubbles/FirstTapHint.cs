namespace Vrex.HERO;

/// <summary>Asks for a tap at the start of a run, until the hero has dashed.</summary>
public class FirstTapHint : DescribedBehaviour, ISubscriber
{
    public SceneObject hint = null!;

    /// <summary>Seconds that it waits once a stage has been won: whoever knows the game has tapped by then.</summary>
    public float patience = 3;

    Routine? waiting;
    bool hasDashed;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message is Message.ToBattle or Message.Movement) hasDashed = message == Message.Movement;
        if (message is Message.ToBattle or Message.Movement or Message.SetPage) Decide();
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        Decide();
    }

    void Decide()
    {
        waiting?.Stop();
        hint.Active = false;
        if (!hasDashed && UI?.CurrentPage == Page.GameMode) waiting = After(Stages.CurrentStage == 0 ? 0 : patience, () => hint.Active = true);
    }
}
