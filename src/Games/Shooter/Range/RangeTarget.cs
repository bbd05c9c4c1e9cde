namespace Vrex;

/// <summary>A target at a shooting range. Rocks when hit, disappears when destroyed, and is put up again by its <see cref="UnitRespawner"/>.</summary>
public class RangeTarget : DescribedBehaviour, IHitHandler, IResettable
{
    /// <summary>Initial amplitude of the rocking after a hit, in degrees.</summary>
    const float Tilt = 14;

    /// <summary>Speed of the rocking in radians per second. A full swing takes 2 pi.</summary>
    const float Pace = 16;

    /// <summary>Damping of the rocking. With a higher value it ends sooner.</summary>
    const float Damping = 4;

    /// <summary>Converts hits to damage. If null, the usual processor is used.</summary>
    public HPSystemProcessor? processor;

    /// <summary>The part that rocks when hit.</summary>
    public Transform? model;

    double hitAt;

    HitPointsSystem Health => field ??= Object.GetOrAdd<HitPointsSystem>();

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Hit) hitAt = Clock.Time;
        if (message != Message.Destroy || Get<UnitRespawner>() is not { } respawner) return;
        Get<IEffectSettings>()?.Play(EffectTarget.Destroy, Transform.Position, Transform.Rotation);
        Get<ISoundSettings>()?.Play(EffectTarget.Destroy);
        Object.Active = false;
        After(respawner.RespawnTime.RandomValue(), respawner.PickSpawnPoint);
    }

    public void Reset() => Health.Processor.Respawn();

    protected override void OnFirstFrame()
    {
        Health.Init();
        Health.Connect();
        Health.CanRespawn = false;
        if (processor != null) Health.Processor = processor;
    }

    protected override void OnFrame()
    {
        var since = (float)(Clock.Time - hitAt);
        model?.LocalAngles = new(-Tilt * MathF.Sin(since * Pace) * MathF.Exp(-since * Damping), 0, 0);
    }
}
