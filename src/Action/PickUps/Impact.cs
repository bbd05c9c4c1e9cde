namespace Vrex;

/// <summary>Change to the settings of a unit or a weapon. Each setting changes by a share of its upper bound, drawn between the bounds of the delta.</summary>
public abstract class Impact(Settings delta) : IImpact
{
    protected Settings Delta => delta;
    protected Settings? Target { get; private set; }

    /// <summary>Component on which an impact that takes time runs; null if there is none.</summary>
    protected Component? Host { get; private set; }

    /// <summary>Copies values into the settings of the target.</summary>
    public virtual void Replace(Settings value) => Target?.Replace(value);

    /// <summary>Changes the settings of the target once.</summary>
    public virtual void Apply() => Target?.AdditionByPercent(delta);
    public virtual void SetTarget(Settings? target) => Target = target;

    /// <summary>Applies the impact.</summary>
    /// <param name="parameters">The settings to change, and a component on which an impact that takes time runs.</param>
    public virtual void Begin(params object?[] parameters)
    {
        Initialize(parameters);
        Apply();
        End();
    }

    public virtual void End() { }

    protected void Initialize(object?[] parameters)
    {
        SetTarget(parameters.Get<Settings>(0));
        Host = parameters.Get<Component>(0);
    }

    /// <summary>Tells the host's subscribers about a later change. The host itself tells them about the first one.</summary>
    protected void NotifyHost() => (Host as IBuffInteractor)?.Event(Message.ImpactApplied);

    protected void LogCreation() => Log.Info($"Created impact: [{this}]");
}

/// <summary>Impact that changes the settings once and permanently.</summary>
public class PermanentChanger : Impact
{
    public PermanentChanger(Settings delta) : base(delta) => LogCreation();

    public override string ToString() => $"{{Permanent changer; delta::{Delta}}}";
}

/// <summary>Impact that changes the settings repeatedly while its host is active.</summary>
public class PeriodicChanger : Impact
{
    /// <summary>Number of repeats for an impact that never ends.</summary>
    public const int Endless = -1;

    readonly float timer;
    int count;

    public PeriodicChanger(Settings delta, float timer, int count) : base(delta)
    {
        this.timer = timer;
        this.count = count;
        LogCreation();
    }

    public override void Begin(params object?[] parameters)
    {
        Initialize(parameters);
        Host?.StartRoutine(ApplyInTurn());
    }

    public override string ToString() => FormattableString.Invariant($"{{Periodic changer; delta::{Delta}; timer::{timer}; count::{count}}}");

    IEnumerator<Wait> ApplyInTurn()
    {
        for (var isFirst = true; count is > 0 or Endless; isFirst = false)
        {
            if (count > 0) count--;
            Apply();
            if (!isFirst) NotifyHost();
            yield return Wait.Seconds(timer);
        }
        End();
    }
}

/// <summary>Impact that changes the settings for some time, and then takes back only its own change. The time also runs while its host is inactive.</summary>
public class TimerChanger : Impact
{
    readonly float timer;
    readonly List<Action> reversals = [];

    public TimerChanger(Settings delta, float timer) : base(delta)
    {
        this.timer = timer;
        LogCreation();
    }

    public override void Begin(params object?[] parameters)
    {
        Initialize(parameters);
        if (Host is not { } host) return;
        Apply();
        host.After(timer, Revert);
    }

    public override void Apply()
    {
        foreach (var (name, share) in Delta.List.Select(setting => (setting.SettingName, setting.value)))
            if (Target?.Contains(name) == true) reversals.Add(Target[name].TimedModifiers.Apply(share.RandomValue() * Target[name].max, mayExceed: !IsUsedUp(name)));
    }

    /// <summary>Takes back the changes.</summary>
    public void Revert()
    {
        reversals.ForEach(reverse => reverse());
        reversals.Clear();
        NotifyHost();
    }

    public override string ToString() => FormattableString.Invariant($"{{Timer changer; delta::{Delta}; timer::{timer}}}");

    /// <summary>
    /// Whether the setting is used up, as hit points are. Such a setting never exceeds its upper bound. Others, such as the
    /// speed, can exceed it for a while.
    /// </summary>
    static bool IsUsedUp(SettingName name) => name is SettingName.HP or SettingName.Cage or SettingName.Ammunition or SettingName.Fuel;
}

/// <summary>Change to the settings of a unit or a weapon, such as a buff.</summary>
public interface IImpact
{
    /// <summary>Applies the impact, or starts it if it takes time.</summary>
    /// <param name="parameters">The settings to change, and a component on which an impact that takes time runs.</param>
    void Begin(params object?[] parameters);

    /// <summary>Changes the settings of the target once.</summary>
    void Apply();

    /// <summary>Ends the impact early. No impact supports that yet.</summary>
    void End();
}

/// <summary>Whether an impact is permanent, is repeated, or lasts for some time.</summary>
public enum ImpactType { None = 0, Permanent = 1, Periodic = 2, Timer = 3 }
