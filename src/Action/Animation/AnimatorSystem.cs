namespace Vrex;

/// <summary>
/// Base of components that animate a unit with fixed parameter names, without a handler or a logic. They subscribe to the
/// unit's hit points themselves.
/// </summary>
public abstract class FixedAnimatorSystem : DescribedBehaviour, ISubscriber
{
    public Animator? animator;
    public HitPointsSystem? hitPointsSystem;
    public Transform? root;

    /// <summary>How quickly the unit turns to its target, as a rate per second.</summary>
    public float angularSpd = 2;

    public override string Description => Object.Name;

    protected Transform Root => root ??= Transform;

    /// <summary>Name of the animator flag that plays a hit.</summary>
    protected abstract string HitFlag { get; }

    /// <summary>Name of the animator flag that plays the death.</summary>
    protected abstract string DeadFlag { get; }

    public void Init()
    {
        hitPointsSystem = Get<HitPointsSystem>();
        animator = Get<Animator>();
    }

    public abstract void Move(Vector3 direction, float speed);
    public virtual void Aim(Vector3 point) => Root.TurnTowards(point - Root.Position, angularSpd);
    public void Hit() => StartRoutine(animator.PulseFlag(HitFlag));

    public void Death()
    {
        if (animator == null) Log.Error($"{Object.Name}animator == null!", this);
        animator?.Set(DeadFlag, true);
    }

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.Hit: Hit(); break;
            case Message.Destroy: Death(); break;
            case Message.Respawn: animator?.Set(DeadFlag, false); break;
            case Message.Movement: Move(parameters.Get<Vector3>(0), parameters.Get<float>(0)); break;
            case Message.Aiming: Aim(parameters.Get<Vector3>(0)); break;
        }
    }

    protected override void OnFirstFrame()
    {
        if (hitPointsSystem == null) Log.Error($"{Object.Name}hitPointsSystem == null!", this);
        hitPointsSystem?.AddSubscriber(this);
    }
}

/// <summary>Animates a character that turns only while it moves, and otherwise aims with its upper body.</summary>
public class AnimatorSystem : FixedAnimatorSystem
{
    const float Standing = 0.05f, WidestAim = 85;

    protected override string HitFlag => "IsHit1";
    protected override string DeadFlag => "IsDead";

    public override void Move(Vector3 direction, float speed)
    {
        animator?.Set("Speed", speed);
        animator?.Set("Angle", Root.AngleTo(Root.ToLocalDirection(direction with { Y = 0 })));
    }

    public override void Aim(Vector3 point)
    {
        if (animator == null) return;
        if (animator.ValueOf("InputMagnitude") > Standing) base.Aim(point);
        var way = point - Root.Position;
        var aside = Root.AngleTo(way);
        animator.Set("HorAimAngle", aside);
        if (Math.Abs(aside) < WidestAim) animator.Set("VerAimAngle", ExtensionMethods.AngleSigned(Root.Forward, way, -Vector3.UnitX));
    }
}

/// <summary>Animates a character that always turns to its target.</summary>
public class AnimatorSystemSimple : FixedAnimatorSystem
{
    protected override string HitFlag => "Hit";
    protected override string DeadFlag => "Dead";

    public override void Move(Vector3 direction, float speed) => animator?.SetSpeedAndAngle(speed, "Angle", Root.AngleTo(direction with { Y = 0 }));
}
