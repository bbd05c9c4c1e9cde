namespace Vrex.CROWD;

/// <summary>Base class of timed effects on a crowd. A crowd has at most one of each kind and restarts it when needed.</summary>
public abstract class TimeBonusLogic
{
    /// <summary>Kind of the effect, such as "speed" or "shield".</summary>
    public abstract string Type { get; }

    /// <summary>Whether the crowd has the effect now.</summary>
    public bool Active { get; private set; }

    /// <summary>Remaining seconds.</summary>
    public float Timer { get; private set; }

    /// <summary>Icon of the effect.</summary>
    public Picture? Sprite { get; set; }

    public static TimeBonusLogic Create(string type, Picture? sprite)
    {
        TimeBonusLogic bonus = type switch
        {
            TimeBonusSpeed.Name => new TimeBonusSpeed(),
            TimeBonusRadius.Name => new TimeBonusRadius(),
            TimeBonusMagnet.Name => new TimeBonusMagnet(),
            TimeBonusX2.Name => new TimeBonusX2(),
            TimeBonusShield.Name => new TimeBonusShield(),
            _ => throw new ArgumentException($"There is no timed effect \"{type}\".", nameof(type)),
        };
        bonus.Sprite = sprite;
        return bonus;
    }

    /// <summary>Starts or restarts the effect, from the next frame on. Never shortens it: a pick-up of 10 s leaves 30 remaining seconds as they are.</summary>
    /// <param name="parameters">The duration in seconds; for effects on a value also the raised and the usual value.</param>
    public virtual void Start(ColliderInfoCrowd taker, object?[] parameters) =>
        MonoBehaviourBase.Coroutines?.StartStaticCoroutine(this, Run(taker, parameters.Get<float>(0)));

    /// <summary>Applies the effect to the crowd.</summary>
    public virtual void Begin(ColliderInfoCrowd taker) => Active = true;

    /// <summary>Removes the effect from the crowd.</summary>
    public virtual void End(ColliderInfoCrowd taker)
    {
        Active = false;
        taker.Player!.Bonuses.End(Type);
    }

    /// <summary>Stops the countdown only. The crowd keeps the effect.</summary>
    public virtual void Stop(ColliderInfoCrowd taker) => MonoBehaviourBase.Coroutines?.StopStaticCoroutine(this);

    /// <summary>Ends the effect early.</summary>
    public void Cancel(ColliderInfoCrowd taker)
    {
        Stop(taker);
        Timer = 0;
        End(taker);
    }

    IEnumerator<Wait> Run(ColliderInfoCrowd taker, float duration)
    {
        Timer = Math.Max(Timer, duration);
        yield return Wait.NextFrame;
        Begin(taker);
        for (; Timer > 0; Timer -= Clock.Delta) yield return Wait.NextFrame;
        End(taker);
    }
}

/// <summary>
/// Base class of timed effects that raise a value of the crowd. If several raise the same value, the highest counts. The usual value
/// returns when the last one ends.
/// </summary>
public abstract class TimeBonusValue : TimeBonusLogic
{
    float raised, usual;

    /// <summary>The value of the crowd that the effect raises.</summary>
    protected abstract SettingName AffectedSetting { get; }

    public override void Start(ColliderInfoCrowd taker, object?[] parameters)
    {
        (raised, usual) = (parameters.Get<float>(1), parameters.Get<float>(2));
        base.Start(taker, parameters);
    }

    public override void Begin(ColliderInfoCrowd taker)
    {
        base.Begin(taker);
        Apply(taker.Player!);
    }

    public override void End(ColliderInfoCrowd taker)
    {
        base.End(taker);
        Apply(taker.Player!);
    }

    protected abstract void Set(PlayerCrowd crowd, float value);

    void Apply(PlayerCrowd crowd) =>
        Set(crowd, crowd.Bonuses.Running.OfType<TimeBonusValue>().Where(bonus => bonus.AffectedSetting == AffectedSetting).Select(bonus => bonus.raised).DefaultIfEmpty(usual).Max());
}

/// <summary>Timed effect that makes the whole crowd faster.</summary>
public class TimeBonusSpeed : TimeBonusValue
{
    public const string Name = "speed";

    public override string Type => Name;
    protected override SettingName AffectedSetting => SettingName.Speed;

    protected override void Set(PlayerCrowd crowd, float value) => crowd.SetSpeed(value);
}

/// <summary>Timed effect that lets strollers join from further away.</summary>
public class TimeBonusRadius : TimeBonusValue
{
    public const string Name = "radius";

    public override string Type => Name;
    protected override SettingName AffectedSetting => SettingName.Radius;

    protected override void Set(PlayerCrowd crowd, float value) => crowd.SetRadius(value);
}

/// <summary>A stronger <see cref="TimeBonusRadius"/>. A kind of its own, so that both can run at the same time.</summary>
public class TimeBonusMagnet : TimeBonusRadius
{
    public new const string Name = "magnet";

    public override string Type => Name;
}

/// <summary>Timed effect that adds a second follower for each recruited stroller.</summary>
public class TimeBonusX2 : TimeBonusLogic
{
    public const string Name = "x2";

    public override string Type => Name;

    public override void Begin(ColliderInfoCrowd taker)
    {
        base.Begin(taker);
        taker.Player!.SetCountRecruit(2);
    }

    public override void End(ColliderInfoCrowd taker)
    {
        base.End(taker);
        taker.Player!.SetCountRecruit(1);
    }
}

/// <summary>Timed effect that protects the crowd from being robbed or defeated.</summary>
public class TimeBonusShield : TimeBonusLogic
{
    public const string Name = "shield";

    public override string Type => Name;

    public override void Begin(ColliderInfoCrowd taker)
    {
        base.Begin(taker);
        taker.Player!.Shield = true;
    }

    public override void End(ColliderInfoCrowd taker)
    {
        base.End(taker);
        taker.Player!.Shield = false;
    }
}
