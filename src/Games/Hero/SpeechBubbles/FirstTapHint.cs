namespace Vrex.HERO;

/// <summary>Shows a hint to tap at the start of a run, until the hero has dashed.</summary>
public class FirstTapHint : DescribedBehaviour, ISubscriber
{
    public SceneObject hint = null!;

    /// <summary>Seconds before the hint appears, except on the first stage, where it appears at once.</summary>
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
        if (hasDashed || UI?.CurrentPage != Page.GameMode) return;
        if (Stages.CurrentStage == 0) hint.Active = true;
        else waiting = After(patience, () => hint.Active = true);
    }
}
