namespace Vrex.Duel;

/// <summary>Hides the stage, and falls when a match is about to begin: once, until it is put back.</summary>
public class Curtain : Component, ISubscriber
{
    const string State = "State";
    const float BeforeFall = 1;

    /// <summary>With one, its moves do the falling: "State" is 1 for down and 0 for up.</summary>
    public Animator? animator;

    /// <summary>Seconds before the start from which on it may fall.</summary>
    public float preDelay = 3;

    /// <summary>Metres a second, and metres.</summary>
    public float speed = 5, distance = 10;

    Vector3 startPosition;
    Routine? fall;

    public string Description { get => Object.Name; set => Object.Name = value; }

    public void Reaction(Message message, object?[] parameters)
    {
        // Masters tell the phase as itself or as its number.
        switch (message, parameters.OfType<GamePhase>().FirstOrDefault((GamePhase)parameters.Int()))
        {
            case (Message.GamePhase, GamePhase.WaitingForStart): Restore(); break;
            case (Message.GamePhase, GamePhase.Game):
            case (Message.Timer, GamePhase.WaitingForStart) when parameters.Get<float>(0) < preDelay:
                Play();
                break;
        }
    }

    public void Play()
    {
        if (animator != null) animator.Set(State, 1);
        else Fall();
    }

    public void Restore()
    {
        fall?.Stop();
        fall = null;
        if (animator != null) animator.Set(State, 0);
        else Transform.Position = startPosition;
    }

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
