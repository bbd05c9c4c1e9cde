namespace Vrex;

/// <summary>Plays the sound of a unit's steps: by the distance walked, or when an animation event asks for it.</summary>
public class StepController : SenderBehaviour, ISubscriber, IAnimationEventListener
{
    /// <summary>Whether a step is heard after each <see cref="stepDistance"/>. If not, animation events play the steps.</summary>
    public bool byMovement;

    /// <summary>Metres left until the next step. The upper bound is the length of a step.</summary>
    public Clamper stepDistance = new(0, 0.75f, 0.75f);

    Vector3 lastPosition;
    ISoundSettings? soundSettings;

    /// <summary>Plays a step for an animation event, unless steps are played by distance.</summary>
    public void PlayFootStepAudio()
    {
        if (!byMovement) Step();
    }

    public void OnAnimationEvent(string name, string text)
    {
        if (name == nameof(PlayFootStepAudio)) PlayFootStepAudio();
    }

    public void Reaction(Message message, object?[] parameters) { }

    protected override void OnFirstFrame()
    {
        lastPosition = Transform.Position;
        soundSettings = Get<ISoundSettings>();
    }

    protected override void OnFrame()
    {
        if (!byMovement) return;
        stepDistance.current -= Vector3.Distance(lastPosition, Transform.Position);
        lastPosition = Transform.Position;
        if (stepDistance.current >= 0) return;
        Step();
        stepDistance.Refresh();
    }

    void Step() => soundSettings?.Play(EffectTarget.Step, Transform.Position);
}
