namespace Vrex;

/// <summary>Plays the sound and the effect of a bonus that is picked up, since the bonus doesn't do that itself.</summary>
public class PickUpEffects : DescribedBehaviour, ISubscriber
{
    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.PickedUp) return;
        Get<ISoundSettings>()?.Play(EffectTarget.PickUp, Transform.Position);
        Get<IEffectSettings>()?.Play(EffectTarget.PickUp, Transform.Position, Quaternion.Identity);
    }

    protected override void OnFirstFrame() => Get<IPickUpItem>()?.AddSubscriber(this);
}
