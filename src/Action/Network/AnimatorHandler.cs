namespace Vrex.NET;

/// <summary>Animates another participant's unit by what is known of it: its velocity and the point that it looks at.</summary>
public class AnimatorHandler : AnimatorHandlerBase
{
    const float Standing = 0.1f, PacePerSpeed = 0.33f, FastestPace = 0.6f;

    INetPlayer? netPlayer;
    Vector3 velocity;

    public override void SetPlayer(INetPlayer player) => (netPlayer = player).AddSubscriber(this);

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.WeaponUsed: ShowWeapon(parameters.Int()); break;
            case Message.Destroy: Event(Message.Destroy, DestroyType.Animator); break;
            case Message.Movement: velocity = parameters.Get<Vector3>(0); break;
            case Message.Respawn: Event(Message.Respawn); break;
            case Message.AnimationRequest: Event(message, parameters); break;
        }
    }

    protected virtual void UpdateAnimator()
    {
        var speed = velocity.Length();
        SendMovement(velocity * PacePerSpeed, speed > Standing ? Math.Min(speed * PacePerSpeed, FastestPace) : 0);
        if (netPlayer.IsAlive()) SendAiming(netPlayer.LookPoint);
    }

    protected override void OnFirstFrame() => Get<IHitPointsSystem>()?.AddSubscriber(this);
    protected override void OnFrame() => UpdateAnimator();

    void ShowWeapon(int id)
    {
        Event(Message.WeaponUsed, id is 1 or 2 ? WeaponClass.HandGun : WeaponClass.AssaultRifle);
        if (System.Diagnostics.Debugger.IsAttached) CONSOLE.ColoredDebug.Log($"{Object.Name} WeaponUsed: {id}", Object, RichColor.Yellow);
    }
}
