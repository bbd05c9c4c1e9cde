namespace Vrex;

/// <summary>
/// A change to the settings of a unit or a weapon. Each delta is a share of its target's upper bound, drawn between
/// the delta's own bounds.
/// </summary>
public abstract class Impact(Settings delta) : IImpact
{
    protected Settings Delta => delta;
    protected Settings? Target { get; private set; }

    public virtual void Replace(Settings value) => Target?.Replace(value);
    public virtual void Apply() => Target?.AdditionByPercent(delta);
    public virtual void SetTarget(Settings? target) => Target = target;

    /// <param name="parameters">The settings to change, and for what takes time a component to run on.</param>
    public virtual void Begin(params object?[] parameters)
    {
        SetTarget(parameters.Get<Settings>(0));
        Apply();
        End();
    }

    public virtual void End() { }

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
        (this.timer, this.count) = (timer, count);
        LogCreation();
    }

    public override void Begin(params object?[] parameters)
    {
        SetTarget(parameters.Get<Settings>(0));
        parameters.Get<Component>(0)?.StartRoutine(ApplyInTurn());
    }

    public override string ToString() => FormattableString.Invariant($"{{Periodic changer; delta::{Delta}; timer::{timer}; count::{count}}}");

    IEnumerator<Wait> ApplyInTurn()
    {
        while (count is > 0 or Endless)
        {
            if (count > 0) count--;
            Apply();
            yield return Wait.Seconds(timer);
        }
        End();
    }
}

/// <summary>Changes the settings for a while. The time runs on while its host is switched off.</summary>
public class TimerChanger : Impact
{
    readonly float timer;
    readonly List<(Clamper Value, float By)> changes = [];

    public TimerChanger(Settings delta, float timer) : base(delta)
    {
        this.timer = timer;
        LogCreation();
    }

    public override void Begin(params object?[] parameters)
    {
        if (parameters.Get<Component>(0) is not { } host) return;
        SetTarget(parameters.Get<Settings>(0));
        Apply();
        host.After(timer, Revert);
    }

    public override void Apply()
    {
        if (Target is not { } target) return;
        var before = target.Clone();
        base.Apply();
        changes.AddRange(target.List.Select(setting => (setting.value, setting.value.current - before.ValueOf(setting.settingName))).Where(change => change.Item2 != 0));
    }

    /// <summary>
    /// Takes back its own change and nobody else's. The bounds do not hold here: what they cut off would be missing
    /// when the next impact runs out, and stay so for good. Only nothing turns negative.
    /// </summary>
    public void Revert()
    {
        foreach (var (value, by) in changes) value.current = Math.Max(value.current - by, Math.Min(value.min, 0));
        changes.Clear();
    }

    public override string ToString() => FormattableString.Invariant($"{{Timer changer; delta::{Delta}; timer::{timer}}}");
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
