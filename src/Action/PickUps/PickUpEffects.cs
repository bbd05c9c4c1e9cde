namespace Vrex;

/// <summary>Lets a bonus go with a sound and an effect, since it tells none of its parts by itself.</summary>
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
