namespace Vrex;

/// <summary>Camera that looks over the shoulder of the player's unit and turns with the mouse. It moves closer where a wall would hide the unit.</summary>
public class ThirdPersonCamera : AimingCamera
{
    const string Seat = "CameraPoint";

    /// <summary>Space that the camera and its shoulder keep from a wall, as a share of the camera's full distance.</summary>
    const float Clearance = 0.07f;

    /// <summary>Where the line to the camera begins, as a share of the way from the unit's head to the shoulder. If it began at the head, a close unit would hide the target.</summary>
    const float Beside = 0.25f;

    /// <summary>How quickly the camera moves back once a wall is gone, as a rate per second.</summary>
    const float ReturnRate = 6;

    /// <summary>Share of its sideways offset that the camera needs. It rises by what is missing. Otherwise the unit's head would hide the target.</summary>
    const float LeastSide = 0.6f;

    /// <summary>Objects that turn up and down (<c>xJoint</c>) and to the sides (<c>yJoint</c>). They carry the camera.</summary>
    public Transform? xJoint, yJoint;
    public Transform? target;

    /// <summary>Layers that stop the camera on its way back. By default the whole level. Walls on other layers may hide the unit.</summary>
    public LayerMask stoppedBy;

    /// <summary>Least share of its distance that the camera keeps, even if something would stop it earlier. Any closer, the unit would fill the picture.</summary>
    public float closest = 0.4f;

    /// <summary>Steepest angle upwards in degrees. At a steeper one the floor may push the camera into the unit, which then fills the picture.</summary>
    public float highestPitch = SteepestPitch;

    Vector2 axis;
    Vector3 seat;
    float pitch, side, share = 1;

    public override string Name => Description;

    /// <summary>Aiming ray. It starts in front of the unit, but never beyond a wall, since the player could shoot through that.</summary>
    public override Ray RayFromCamera
    {
        get
        {
            var ray = base.RayFromCamera;
            if (Eye is not { } eye) return ray;
            var beside = eye.Position - eye.Forward * eye.LocalPosition.Z;
            return PhysicsWorld.RaycastBetween(beside, ray.Origin, out _, UnitLayers.Level) ? ray with { Origin = beside } : ray;
        }
    }

    protected override Transform? Viewer => target.AliveOrNull()?.Object.GetAbove<IUnitController>()?.Transform ?? target.AliveOrNull();

    Transform? Eye => cameraTransform ?? Camera?.Transform;
    Transform? Shoulder => Eye?.Parent != xJoint ? Eye?.Parent : null;

    /// <summary>Follows the target's child "CameraPoint", or the target itself if there is none, and looks where the unit faces.</summary>
    public override void SetTarget(Transform? target)
    {
        this.target = target?.FindRecursively(Seat) ?? target;
        LookAhead();
    }

    public override void Activate(bool on) => Object.Active = on;

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.HeroChase: SetTarget(parameters.Get<Transform>(0)); break;
            case Message.Respawn: LookAhead(); break;
            case Message.Axis: axis = new(-parameters.GetAxis(Axis.Mouse_Y) ?? axis.X, parameters.GetAxis(Axis.Mouse_X) ?? axis.Y); break;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        side = Shoulder?.LocalPosition.X ?? 0;
        seat = Eye?.LocalPosition ?? Vector3.Zero;
        if (stoppedBy == LayerMask.None) stoppedBy = UnitLayers.Level;
    }

    /// <summary>Turns the view once more, since the level may have moved the unit.</summary>
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        LookAhead();
        ExtensionsBase.AddSubscriber(StaticType.UnitsContainer, this);
    }

    protected override void OnFrame()
    {
        if (target.IsAlive()) Transform.Position = target.Position;
        if (!ICursorController.IsPointerInUse) Turn(axis * MouseSensitivity);
        KeepClear();
    }

    void Turn(Vector2 degrees)
    {
        pitch = Math.Clamp(pitch + degrees.X, -highestPitch, SteepestPitch);
        xJoint?.LocalAngles = new(pitch, 0, 0);
        if (degrees.Y != 0) yJoint?.LocalAngles = new(0, yJoint.LocalAngles.Y + degrees.Y, 0);
    }

    /// <summary>Moves the camera to its place behind the unit at once, and turns it to where the unit faces.</summary>
    void LookAhead()
    {
        if (Viewer is not { } unit) return;
        Transform.Position = target!.Position;
        yJoint?.WorldAngles = new(0, unit.WorldAngles.Y, 0);
        Turn(new(-pitch, 0));
        share = 1;
        KeepClear();
    }

    /// <summary>Shortens the line from the unit to the camera at once if something would stop the camera on its way back. It grows again smoothly.</summary>
    void KeepClear()
    {
        if (Eye is not { } eye || seat == Vector3.Zero) return;
        var start = Transform.Position;
        if (Shoulder is { } shoulder)
        {
            Place(shoulder);
            start = Vector3.Lerp(start, shoulder.Position, Beside);
        }
        eye.LocalPosition = seat;
        var way = eye.Position - start;
        share = Math.Max(Math.Min(Approach(share, 1), Room(start, way, way.Length(), stoppedBy) / way.Length()), closest);
        eye.Position = start + way * share;
    }

    /// <summary>
    /// Moves the shoulder in beside a wall, and up while it is close to the head. If the wall also stops the camera, the shoulder
    /// moves to the unit's other side. Otherwise a slight turn away from the wall would bring the camera close to the unit.
    /// </summary>
    void Place(Transform shoulder)
    {
        var (head, right, left) = (Transform.Position, shoulder.Right, -shoulder.Right);
        var aside = Room(head, right, side, UnitLayers.Level);
        var across = Room(head, left, side - Room(head, right, side, stoppedBy), UnitLayers.Level);
        var sideways = Approach(shoulder.LocalPosition.X, aside - across);
        var above = Room(head, shoulder.Up, Math.Max(side * LeastSide - Math.Abs(sideways), 0), UnitLayers.Level);
        shoulder.LocalPosition = new(sideways, Approach(shoulder.LocalPosition.Y, above), 0);
    }

    /// <summary>Returns how many of the wanted metres are free in a direction.</summary>
    float Room(Vector3 from, Vector3 direction, float wanted, LayerMask walls) =>
        PhysicsWorld.Spherecast(new(from, direction), Clearance * seat.Length(), wanted, out var wall, walls) ? wall.Distance : wanted;

    static float Approach(float now, float wanted) => float.Lerp(now, wanted, Clock.SmoothingFactor(ReturnRate));
}
