namespace Vrex;

/// <summary>Camera that looks over the shoulder of the player's unit and turns with the mouse. It moves closer where a wall would hide the unit.</summary>
public class ThirdPersonCamera : AimingCamera
{
    const string Seat = "CameraPoint";

    /// <summary>Metres that the camera and its shoulder keep from a wall. The shoulder keeps more, so that the camera has room to swing behind it.</summary>
    const float Clearance = 0.25f, ShoulderClearance = 0.35f;

    /// <summary>Metres beyond its distance in which the camera looks for walls, since a slanted wall is closer than the ray tells.</summary>
    const float Foresight = 4;

    /// <summary>How quickly the camera moves back once a wall is gone, as a rate per second.</summary>
    const float ReturnRate = 6;

    /// <summary>Factors on the sideways offset and the field of view when a wall is right behind the camera. They keep the unit in the picture.</summary>
    const float CrampedSide = 0.6f, CrampedAngle = 1.3f;

    /// <summary>Metres that the camera rises if a wall leaves no room beside the unit. Otherwise the unit's head would hide the target.</summary>
    const float OverHead = 0.7f;

    /// <summary>Objects that turn up and down (<c>xJoint</c>) and to the sides (<c>yJoint</c>). They carry the camera.</summary>
    public Transform? xJoint, yJoint;
    public Transform? target;

    /// <summary>Layers that the camera can't pass on its way back. By default the whole level. An obstacle on another layer may hide the unit.</summary>
    public LayerMask stoppedBy;

    /// <summary>Steepest angle upwards in degrees. At a steeper one the floor may push the camera into the unit, which then fills the picture.</summary>
    public float highestPitch = SteepestPitch;

    Vector2 axis;
    float pitch, side, distance, angle;

    public override string Name => Description;

    /// <summary>Aiming ray. It starts in front of the unit, but never beyond a wall, since the player could shoot through that.</summary>
    public override Ray RayFromCamera
    {
        get
        {
            var ray = base.RayFromCamera;
            return Eye?.Parent is { } pivot && PhysicsWorld.RaycastBetween(pivot.Position, ray.Origin, out _, UnitLayers.Level) ? ray with { Origin = pivot.Position } : ray;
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
        distance = -Eye?.LocalPosition.Z ?? 0;
        angle = Camera?.FieldOfView ?? 0;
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
        if (!IsPointerInUse) Turn(axis * MouseSensitivity);
        KeepClear();
    }

    void Turn(Vector2 degrees)
    {
        pitch = Math.Clamp(pitch + degrees.X, -highestPitch, SteepestPitch);
        xJoint?.LocalAngles = new(pitch, 0, 0);
        if (degrees.Y != 0) yJoint?.LocalAngles = new(0, yJoint.LocalAngles.Y + degrees.Y, 0);
    }

    /// <summary>Moves the camera to the unit, and turns it to where the unit faces.</summary>
    void LookAhead()
    {
        if (Viewer is not { } unit) return;
        Transform.Position = target!.Position;
        yJoint?.WorldAngles = new(0, unit.WorldAngles.Y, 0);
        Turn(new(-pitch, 0));
    }

    /// <summary>Keeps the camera out of walls. It moves closer at once, and back smoothly.</summary>
    void KeepClear()
    {
        if (Eye is not { } eye) return;
        if (Shoulder is { } shoulder && distance > 0) PullIn(shoulder);
        var behind = -eye.LocalPosition.Z;
        eye.LocalPosition = eye.LocalPosition with { Z = -Room(eye.Position + eye.Forward * behind, -eye.Forward, Approach(behind, distance), stoppedBy) };
    }

    /// <summary>
    /// Pulls the shoulder in beside a wall. The room behind is measured from the full distance of the shoulder, not from
    /// its current place, since otherwise the camera would tremble at a corner.
    /// </summary>
    void PullIn(Transform shoulder)
    {
        var head = Transform.Position;
        var back = -shoulder.Forward;
        var beside = head + shoulder.Right * Room(head, shoulder.Right, side, UnitLayers.Level, ShoulderClearance);
        var cramped = 1 - Math.Min(Room(head, back, distance, stoppedBy), Room(beside, back, distance, stoppedBy)) / distance;
        var aside = Room(head, shoulder.Right, Approach(shoulder.LocalPosition.X, side * float.Lerp(1, CrampedSide, cramped)), UnitLayers.Level, ShoulderClearance);
        var above = Approach(shoulder.LocalPosition.Y, aside < side * CrampedSide ? OverHead * (1 - aside / (side * CrampedSide)) : 0);
        shoulder.LocalPosition = new(aside, Room(head, shoulder.Up, above, UnitLayers.Level), 0);
        Camera?.FieldOfView = Approach(Camera.FieldOfView, angle * float.Lerp(1, CrampedAngle, cramped * cramped));
    }

    /// <summary>Returns how many of the wanted metres are free in a direction.</summary>
    static float Room(Vector3 from, Vector3 direction, float wanted, LayerMask walls, float clearance = Clearance)
    {
        if (!PhysicsWorld.Raycast(new(from, direction), wanted + Foresight, out var wall, walls)) return wanted;
        var slanted = Math.Min(clearance / Math.Abs(Vector3.Dot(wall.Normal, direction)), Foresight);
        return Math.Clamp(wall.Distance - slanted, 0, wanted);
    }

    static float Approach(float now, float wanted) => float.Lerp(now, wanted, Math.Min(ReturnRate * Clock.Delta, 1));
}
