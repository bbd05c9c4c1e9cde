namespace Vrex;

/// <summary>Player's data for one timed game event: when it started, and whether the player knows about it.</summary>
public class DataGameEvent : DataSelectableObject
{
    public DataGameEvent(string id, IReference reference) : base(id, reference) { }

    public DataGameEvent(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Start time in seconds since 1970; 0 if the event has not started.</summary>
    [Saved] public double StartTS { get; private set; }

    /// <summary>Whether the player has been told about the event.</summary>
    [Saved] public bool IsInformed { get; private set; }

    /// <summary>
    /// Remaining seconds; negative after the end. -1 if the start lies in the future, because the clock was set back. If the system has
    /// only corrected a small error of the clock, the event keeps running.
    /// </summary>
    public double TimeLeft
    {
        get
        {
            var duration = Reference?.settings.ValueOf(SettingName.Duration) ?? 0;
            var left = StartTS + duration - ExtensionsBase.CurrentTime();
            return left > duration + CalendarDay.ClockError ? -1 : Math.Min(left, duration);
        }
    }

    /// <summary>Whether the event is running now.</summary>
    public bool IsActual => TimeLeft > 0;
    public override ReferenceGameEvent? Reference => base.Reference as ReferenceGameEvent;

    /// <summary>Starts the event now.</summary>
    public void Start()
    {
        StartTS = ExtensionsBase.CurrentTime();
        Send();
    }

    public void SetInformed(bool value)
    {
        IsInformed = value;
        Send();
    }

    public override void Reset()
    {
        StartTS = 0;
        IsCurrent = false;
        IsInformed = false;
        Send();
    }
}

/// <summary>Player's data for all timed game events. The current event is the one that started last.</summary>
public class DataGameEvents : DataSelectableObjects
{
    public override ReferenceType ReferenceType => ReferenceType.GameEvents;
    public new ReferenceGameEvents? Reference => base.Reference as ReferenceGameEvents;
    public new DataGameEvent? Current { get => base.Current as DataGameEvent; set => base.Current = value; }

    /// <summary>Whether the current event is still running.</summary>
    public bool CurrentIsActual => Current is { IsActual: true };

    public override Data Create(IReference record) => new DataGameEvent(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataGameEvent(dictionary);
}
