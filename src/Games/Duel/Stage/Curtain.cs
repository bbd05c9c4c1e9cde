namespace Vrex.Duel;

/// <summary>Curtain in front of the stage. Falls once when a match is about to begin, and must be restored before it can fall again.</summary>
public class Curtain : Component, ISubscriber
{
    const string State = "State";
    const float BeforeFall = 1;

    /// <summary>Animator of the curtain. Its parameter "State" is set to 1 for down and 0 for up. If null, the object itself moves.</summary>
    public Animator? animator;

    /// <summary>Seconds before the start of the match at which the curtain falls.</summary>
    public float preDelay = 3;

    /// <summary>Speed of a fall without an animator, in metres per second.</summary>
    public float speed = 5;

    /// <summary>Distance of a fall without an animator, in metres.</summary>
    public float distance = 10;

    Vector3 startPosition;
    Routine? fall;

    public string Description { get => Object.Name; set => Object.Name = value; }

    public void Reaction(Message message, object?[] parameters)
    {
        // The phase comes either as an enum value or as a number.
        switch (message, parameters.OfType<GamePhase>().FirstOrDefault((GamePhase)parameters.Int()))
        {
            case (Message.GamePhase, GamePhase.WaitingForStart): Restore(); break;
            case (Message.GamePhase, GamePhase.Game):
            case (Message.Timer, GamePhase.WaitingForStart) when parameters.Get<float>(0) < preDelay:
                Play();
                break;
        }
    }

    /// <summary>Lowers the curtain, with the animator if there is one.</summary>
    public void Play()
    {
        if (animator != null) animator.Set(State, 1);
        else Fall();
    }

    /// <summary>Raises the curtain again. If it is falling, the fall ends.</summary>
    public void Restore()
    {
        fall?.Stop();
        fall = null;
        if (animator != null) animator.Set(State, 0);
        else Transform.Position = startPosition;
    }

    /// <summary>Lowers the curtain by moving the object, after a second. Does nothing if the curtain has not been restored since the last fall.</summary>
    public void Fall() => fall ??= StartRoutine(Falling());

    protected override void OnFirstFrame()
    {
        startPosition = Transform.Position;
        ExtensionsBase.AddSubscriber(StaticType.Master, this);
    }

    IEnumerator<Wait> Falling()
    {
        yield return Wait.Seconds(BeforeFall);
        var top = Transform.Position;
        for (var fallen = 0f; fallen < distance;)
        {
            fallen = Math.Min(distance, fallen + speed * Clock.Delta);
            Transform.Position = top - Transform.Up * fallen;
            yield return Wait.NextFrame;
        }
    }
}
