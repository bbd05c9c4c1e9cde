namespace Vrex;

/// <summary>Arms that appear only for one use of a weapon, such as a throw. Their animator's "State" is 0 at rest, 1 when ready and 2 in use.</summary>
public class AnimatorHands : DescribedBehaviour, IAnimatorSubscriber, IAnimationEventListener
{
    const string State = "State";
    const int Idle = 0, Prepared = 1, Used = 2;

    public Animator? animator;

    /// <summary>Seconds from the use until the arms rest, and from then until they disappear.</summary>
    public float idleDelay = 0.5f, deactivationDelay = 0.5f;

    /// <summary>
    /// Whether the arms also appear while the weapon is prepared. Not for one that is used as soon as its key goes down: holding
    /// the key would show the next use.
    /// </summary>
    public bool showsPreparation = true;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.WeaponPrepared && showsPreparation) Prepare();
        if (message == Message.WeaponUsed) Use();
    }

    public void Prepare()
    {
        Object.Active = true;
        animator?.Set(State, Prepared);
    }

    /// <summary>Plays the use of the weapon. The arms may still be hidden, if they don't show its preparation.</summary>
    public void Use()
    {
        Object.Active = true;
        animator?.Set(State, Used);
        if (Object.ActiveInScene) StartRoutine(Withdraw());
    }

    /// <summary>Hides the arms. Also called by an animation event.</summary>
    public void OnMessageFromAnimation() => Object.Active = false;

    public void OnAnimationEvent(string name, string text)
    {
        if (name == nameof(OnMessageFromAnimation)) OnMessageFromAnimation();
    }

    protected override void OnFirstFrame() => Object.Active = false;

    IEnumerator<Wait> Withdraw()
    {
        yield return Wait.Seconds(idleDelay);
        animator?.Set(State, Idle);
        yield return Wait.Seconds(deactivationDelay);
        OnMessageFromAnimation();
    }
}
