namespace Vrex;

/// <summary>Shows on a model what its unit does, in the words of one <see cref="IAnimatorLogic"/>.</summary>
public class AnimatorSystemBase : DescribedBehaviour
{
    public PController? PController { get; set; }
    public IAnimatorLogic? Logic { get; set; }

    public void InitSimple(PController pController) => Logic?.Init(pController);
    public void Move(Vector3 direction, float speed) => Logic?.Move(direction, speed);
    public void Aim(Vector3 point) => Logic?.Aim(point);
}

/// <summary>Feeds a unit's animation with what drives the unit.</summary>
public interface IAnimatorHandler : ISender, ISubscriber
{
    void SetSender(ISender? sender);
    void SetPlayer(INetPlayer player);
}

/// <summary>What an <see cref="Message.AnimationRequest"/> asks for.</summary>
public enum AnimationType
{
    None = 0, Move = 1, Aiming = 2, Reload = 3, Crouch = 4, Attack = 5, Grenade = 6,
    Death = 7, Hit = 8, Jump = 9, Respawn = 10, State = 11, Shoot = 12, Climb = 13,
}
