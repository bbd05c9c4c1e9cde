namespace Vrex;

/// <summary>
/// A change to the settings of a unit or a weapon. Each delta is a share of its target's upper bound, drawn between
/// the delta's own bounds.
/// </summary>
public abstract class Impact(Settings delta) : IImpact
{
    protected Settings Delta => delta;
    protected Settings? Target { get; private set; }

    /// <summary>On which an impact that takes time runs.</summary>
    protected Component? Host { get; private set; }

    public virtual void Replace(Settings value) => Target?.Replace(value);
    public virtual void Apply() => Target?.AdditionByPercent(delta);
    public virtual void SetTarget(Settings? target) => Target = target;

    /// <param name="parameters">The settings to change, and for what takes time a component to run on.</param>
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

    /// <summary>The host tells of the beginning itself; whatever changes later is told by this.</summary>
    protected void NotifyHost() => (Host as IBuffInteractor)?.Event(Message.ImpactApplied);

    protected void LogCreation() => Log.Info($"Created impact: [{this}]");
}

/// <summary>Changes the settings once and for good.</summary>
public class PermanentChanger : Impact
{
    public PermanentChanger(Settings delta) : base(delta) => LogCreation();

    public override string ToString() => $"{{Permanent changer; delta::{Delta}}}";
}

/// <summary>Changes the settings again and again, for as long as its host is on.</summary>
public class PeriodicChanger : Impact
{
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

/// <summary>
/// Changes the settings for a while, and then takes back its own change and nobody else's. The time runs on while its host
/// is switched off.
/// </summary>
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

    public void Revert()
    {
        reversals.ForEach(reverse => reverse());
        reversals.Clear();
        NotifyHost();
    }

    public override string ToString() => FormattableString.Invariant($"{{Timer changer; delta::{Delta}; timer::{timer}}}");

    /// <summary>That is full at its upper bound. All else, such as the speed, can be better for a while.</summary>
    static bool IsUsedUp(SettingName name) => name is SettingName.HP or SettingName.Cage or SettingName.Ammunition or SettingName.Fuel;
}

/// <summary>A change to the settings of a unit or a weapon.</summary>
public interface IImpact
{
    /// <param name="parameters">The settings to change, and the component that runs what takes time.</param>
    void Begin(params object?[] parameters);
    void Apply();
    void End();
}

/// <summary>For good, again and again, or for a while.</summary>
public enum ImpactType { None = 0, Permanent = 1, Periodic = 2, Timer = 3 }
