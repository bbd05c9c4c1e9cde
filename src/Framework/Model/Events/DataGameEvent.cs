namespace Vrex;

/// <summary>When a special day began.</summary>
public class DataGameEvent : DataSelectableObject
{
    public DataGameEvent(string id, IReference reference) : base(id, reference) { }

    public DataGameEvent(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>0 if it is not on.</summary>
    [Saved] public double StartTS { get; private set; }

    /// <summary>Whether the player has been told of it.</summary>
    [Saved] public bool IsInformed { get; private set; }

    /// <summary>Seconds to go; below 0 since it ended, and -1 if it begins in the future, since the clock was set back.</summary>
    public double TimeLeft
    {
        get
        {
            var duration = Reference?.settings.ValueOf(SettingName.Duration) ?? 0;
            var left = StartTS + duration - ExtensionsBase.CurrentTime();
            return left > duration ? -1 : left;
        }
    }

    public bool IsActual => TimeLeft > 0;
    public override ReferenceGameEvent? Reference => base.Reference as ReferenceGameEvent;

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

/// <summary>The special days as the player has them; the chosen one is the last that began.</summary>
public class DataGameEvents : DataSelectableObjects
{
    public override ReferenceType ReferenceType => ReferenceType.GameEvents;
    public new ReferenceGameEvents? Reference => base.Reference as ReferenceGameEvents;
    public new DataGameEvent? Current { get => base.Current as DataGameEvent; set => base.Current = value; }
    public bool CurrentIsActual => Current is { IsActual: true };

    public override Data Create(IReference record) => new DataGameEvent(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataGameEvent(dictionary);
}
