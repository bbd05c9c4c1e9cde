namespace Vrex.PILVANE;

/// <summary>A bullet that flies straight ahead until its time is over. Detects hits on head and body, but causes no damage.</summary>
public class BulletPilvane : WeaponComponent, ITriggerListener
{
    /// <summary>Seconds until the bullet disappears.</summary>
    public float lifeTime = 3;

    Vector3 position, velocity;
    Quaternion heading;

    /// <summary>Initial speed in metres per second, from the weapon's configuration. The bullet never slows down.</summary>
    public float Speed { get; set; }

    /// <summary>Part of a target that the bullet passed through last.</summary>
    public HitZone Zone { get; private set; }

    /// <summary>Destroys the bullet after this many seconds.</summary>
    public IEnumerator<Wait> LifeTime(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Object.Destroy();
    }

    public void OnEntered(AnyCollider mine, AnyCollider other) => Zone = other.Object.Tag switch
    {
        "head" => HitZone.Head,
        "body" => HitZone.Body,
        _ => Zone,
    };

    protected override void OnFirstFrame()
    {
        Speed = ValueOf(SettingName.Speed);
        position = Transform.Position;
        heading = Transform.Rotation;
        velocity = Transform.Forward * Speed;
        Get<Body>()?.Velocity = velocity;
        StartRoutine(LifeTime(lifeTime));
    }

    /// <summary>Moves the bullet. Sets its world position directly, since the bullet is a child of the weapon and would swing with it.</summary>
    protected override void OnFrame()
    {
        position += velocity * Clock.Delta;
        Transform.Position = position;
        Transform.Rotation = heading;
    }
}

/// <summary>Part of a target that a bullet can hit.</summary>
public enum HitZone { None, Head, Body }
