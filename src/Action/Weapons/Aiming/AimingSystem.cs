namespace Vrex;

/// <summary>Base of components that turn one part of a unit, such as a turret, around one axis.</summary>
public abstract class AimingSystemBase : SenderBehaviour, IAimingSystem
{
    /// <summary>The part that turns, and the unit's root, whose forward direction is the part's rest position.</summary>
    public Transform? obj, baseTransform;

    /// <summary>Axis around which the part turns.</summary>
    public Vector3 axis = Vector3.UnitY;

    /// <summary>How quickly the part turns to its target, as a rate per second.</summary>
    public float speed = 10;

    public override string Description { get => $"[AimingSystemBase]{Object.Name}"; set => Object.Name = value; }

    /// <summary>Share of the remaining angle that the part turns in this frame, 0 to 1.</summary>
    protected float Share => Clock.SmoothingFactor(speed);

    public virtual void Reaction(Message message, object?[] parameters) { }

    /// <summary>Removes all rotation of a part except that around the axis.</summary>
    internal static void ConstrainToAxis(Vector3 axis, Transform part) => part.LocalAngles = axis * Vector3.Dot(part.LocalAngles, axis);
}

/// <summary>Turns a turret to the target that the unit's controller picks, and tells the weapon about it. Targets too far to the side are ignored.</summary>
public class AimingSystemAuto : AimingSystemBase
{
    /// <summary>Largest angle between the unit's forward direction and a target, in degrees.</summary>
    const float Cone = 30;

    /// <summary>Target picked by the unit's controller, whether the turret can turn to it or not.</summary>
    public Transform? target;
    public PController? controller;
    public WeaponBehavior? weaponBehavior;

    Transform? priorTarget;

    /// <summary>The target that the turret is turned to; null if there is none.</summary>
    public Transform? ActiveTarget => Enabled ? priorTarget.AliveOrNull() : null;

    public void Init(Transform baseTransform)
    {
        this.baseTransform = baseTransform;
        obj = Transform;
    }

    /// <summary>Announces the target that the turret now turns to; null if it has lost it.</summary>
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

/// <summary>Turns a gun opposite to the player's direction input, for guns at the rear of a vehicle.</summary>
public class AimingSystemManual : AimingSystemBase
{
    /// <summary>Input axes that turn the gun to the side and ahead.</summary>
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
