namespace Vrex;

/// <summary>Turns one part of a unit about one axis.</summary>
public abstract class AimingSystemBase : SenderBehaviour, IAimingSystem
{
    /// <summary>The part that turns, and the unit's root, whose forward is the turret's rest.</summary>
    public Transform? obj, baseTransform;
    public Vector3 axis = Vector3.UnitY;
    public float speed = 10;

    public override string Description { get => $"[AimingSystemBase]{Object.Name}"; set => Object.Name = value; }

    /// <summary>The share of the way that it turns in this frame.</summary>
    protected float Share => Math.Min(Clock.Delta * speed, 1);

    public virtual void Reaction(Message message, object?[] parameters) { }

    /// <summary>Takes back all of its turn that is not about the axis.</summary>
    internal static void ConstrainToAxis(Vector3 axis, Transform part) => part.LocalAngles = axis * Vector3.Dot(part.LocalAngles, axis);
}

/// <summary>Follows the target that the unit's controller picks, for as long as that is in front, and tells the weapon of it.</summary>
public class AimingSystemAuto : AimingSystemBase
{
    /// <summary>Degrees to either side.</summary>
    const float Cone = 30;

    public Transform? target;
    public PController? controller;
    public WeaponBehavior? weaponBehavior;

    Transform? priorTarget;

    /// <summary>The target, while the turret is on it.</summary>
    public Transform? ActiveTarget => Enabled ? priorTarget.AliveOrNull() : null;

    public void Init(Transform baseTransform)
    {
        this.baseTransform = baseTransform;
        obj = Transform;
    }

    public void SetTarget(Transform? target)
    {
        if (target == priorTarget) return;
        priorTarget = target;
        Event(Message.Targetting, [target]);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Targetting) target = parameters.Get<Transform>(0);
        if (message is Message.Destroy or Message.Respawn) Enabled = message == Message.Respawn;
    }

    protected override void OnFirstFrame()
    {
        controller?.AddSubscriber(this);
        controller?.Get<IHitPointsSystem>()?.AddSubscriber(this);
        AddSubscriber(weaponBehavior);
    }

    protected override void OnFrame()
    {
        if (obj == null || baseTransform == null) return;
        var towards = target.AliveOrNull()?.Position - baseTransform.Position;
        if (towards is not { } way || Math.Abs(ExtensionMethods.AngleSigned(baseTransform.Forward, way, axis)) >= Cone)
        {
            SetTarget(null);
            obj.LocalRotation = Quaternion.Slerp(obj.LocalRotation, Quaternion.Identity, Share);
        }
        else if (way != Vector3.Zero)
        {
            SetTarget(target);
            obj.Rotation = Quaternion.Slerp(obj.Rotation, EulerAngles.LookRotation(way), Share);
        }
        ConstrainToAxis(axis, obj);
    }
}

/// <summary>Points against the player's two axes, as a gun at the rear does.</summary>
public class AimingSystemManual : AimingSystemBase
{
    public Axis xAxis = Axis.Horizontal, yAxis = Axis.Vertical;

    Vector3 axisInput;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Axis) axisInput = new(-parameters.GetAxis(xAxis) ?? axisInput.X, 0, -parameters.GetAxis(yAxis) ?? axisInput.Z);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.Input, this);

    protected override void OnFrame()
    {
        if (obj != null && axisInput != Vector3.Zero) obj.Rotation = EulerAngles.LookRotation(obj.Forward.Slerp(axisInput, Share));
    }
}

/// <summary>Turns a turret, and announces its target with <see cref="Message.Targetting"/>.</summary>
public interface IAimingSystem : ISender, ISubscriber;
