namespace Vrex.PILVANE;

/// <summary>Flies straight ahead until its time is over. It tells a head from a body, and does nothing to either.</summary>
public class BulletPilvane : WeaponComponent, ITriggerListener
{
    /// <summary>Seconds.</summary>
    public float lifeTime = 3;

    Vector3 place, velocity;
    Quaternion heading;

    public float Speed { get; set; }

    /// <summary>The last one that it has passed through.</summary>
    public HitZone Zone { get; private set; }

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
        place = Transform.Position;
        heading = Transform.Rotation;
        velocity = Transform.Forward * Speed;
        Get<Body>()?.Velocity = velocity;
        StartRoutine(LifeTime(lifeTime));
    }

    /// <summary>It hangs under the weapon, which has just swung on and would take it along.</summary>
    protected override void OnFrame()
    {
        place += velocity * Clock.Delta;
        Transform.Position = place;
        Transform.Rotation = heading;
    }
}

public enum HitZone { None, Head, Body }
