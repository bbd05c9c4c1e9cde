namespace Vrex;

/// <summary>Flight of a projectile. The base class leaves it to physics.</summary>
public class Shell
{
    protected Body rigidbody = null!;
    protected Transform? target;

    /// <summary>Destination in world space, used if there is no target.</summary>
    protected Vector3 point;

    /// <summary>Points of the arc to follow; empty if the projectile flies without one.</summary>
    protected Vector3[] trajectory = [];
    protected Settings settings = null!;

    protected Transform Transform => rigidbody.Transform;

    public virtual void Init(Body rigidbody, Transform? target, Vector3 point, Vector3[]? trajectory, Settings settings)
    {
        this.rigidbody = rigidbody;
        this.target = target;
        this.point = point;
        this.trajectory = trajectory ?? [];
        this.settings = settings;
    }

    /// <summary>Steers the projectile. Called in every physics step.</summary>
    public virtual void Fly() { }

    /// <summary>
    /// Turns the projectile a little towards the direction and pushes it forward. The <c>Speed</c> setting is a force here,
    /// so the body's drag limits the velocity.
    /// </summary>
    protected void Steer(Vector3 direction)
    {
        var share = Math.Min(Clock.PhysicsStep * settings.ValueOf(SettingName.AngularSpeed), 1);
        if (direction != Vector3.Zero) rigidbody.TurnTo(Quaternion.Slerp(Transform.Rotation, EulerAngles.LookRotation(direction), share));
        rigidbody.ApplyForce(Transform.Forward * settings.ValueOf(SettingName.Speed));
    }
}

/// <summary>Flight that homes in on the target, or on the point aimed at if there is no target.</summary>
public class Missile : Shell
{
    public override void Fly() => Steer((target.AliveOrNull()?.Position ?? point) - Transform.Position);
}

/// <summary>Flight along an arc from point to point, and straight on after the last.</summary>
public class Grenade : Shell
{
    /// <summary>Metres from a point of the arc at which the projectile turns to the next one.</summary>
    const float NearEnough = 2;

    /// <summary>Index of the next point of the arc. The first point is the muzzle.</summary>
    int currentPoint = 1;

    public override void Fly()
    {
        var direction = currentPoint < trajectory.Length ? trajectory[currentPoint] - Transform.Position : Transform.Forward;
        if (currentPoint < trajectory.Length && direction.Length() < NearEnough) currentPoint++;
        Steer(direction);
    }
}

/// <summary>Flight of a grenade that gets its <c>Speed</c> once, at the angle that makes it land at the point aimed at.</summary>
public class PhysicsGrenade : Shell
{
    public override void Init(Body rigidbody, Transform? target, Vector3 point, Vector3[]? trajectory, Settings settings)
    {
        base.Init(rigidbody, target, point, trajectory, settings);
        var speed = settings.ValueOf(SettingName.Speed);
        var way = point - Transform.Position;
        var length = (way with { Y = 0 }).Length();
        var lift = BallisticAiming.Reaches(length, way.Y, speed) ? BallisticAiming.GetAngle(length, way.Y, speed, -MathF.PI / 2, 0) : BallisticAiming.Furthest;
        Transform.WorldAngles = new(-float.RadiansToDegrees(lift), Transform.WorldAngles.Y, 0);
        rigidbody.ApplyForce(Transform.Forward * speed, ForceKind.Velocity);
        rigidbody.ApplyTorque(GameRandom.PointInSphere(), ForceKind.Impulse);
    }
}

/// <summary>How a projectile flies.</summary>
public enum ShellType { None = 0, Missile = 1, Grenade = 2, Bullet = 3, PhysicsGrenade = 4 }
