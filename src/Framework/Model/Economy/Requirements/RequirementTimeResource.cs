namespace Vrex;

/// <summary>
/// Waiting time: fulfilled when a number of seconds has passed since the start, or when a new day has begun. All timers of
/// the economy use it. A resource stores the start time; without one, the condition is always fulfilled.
/// </summary>
public class RequirementTimeResource : Requirement
{
    /// <summary>Length of the waiting time in seconds.</summary>
    [Saved] public long seconds = 15;

    /// <summary>Whether the waiting time ends at the next midnight, however many <see cref="seconds"/> it has. For everything that comes once a day.</summary>
    public bool daily;

    /// <summary>Id of the resource that stores the start time; empty for no waiting time.</summary>
    [Saved] public string timeResource = "";

    /// <summary>Text key in which {0} is replaced by the remaining time.</summary>
    [Saved] public string label = "";

    DataResource? dataResource;

    public RequirementTimeResource() { }

    public RequirementTimeResource(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string RequirementType => "requirement.timeResource";

    /// <summary>Resource with the start time, in seconds since 1970. Null if there is no waiting time.</summary>
    public DataResource? DataResource =>
        timeResource == "" ? null : dataResource ??= ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, timeResource);

    /// <summary>Remaining seconds; negative when the time is over. -1 if there is no waiting time.</summary>
    public double Left => DataResource is { } start ? EndAfter(StartOf(start)) - ExtensionsBase.CurrentTime() : -1;

    public override bool Check(IPayer payer) => Left < 0;

    /// <summary>Returns how many times the period has passed since the start, including fractions. For a daily one, how many days have begun.</summary>
    public override double Count(IPayer payer) => DataResource is not { } start ? 0
        : daily ? Math.Max(0, CalendarDay.Today - CalendarDay.At(StartOf(start)))
        : (ExtensionsBase.CurrentTime() - StartOf(start)) / seconds;

    /// <summary>Restarts the waiting time.</summary>
    public override void Update(IPayer payer) => DataResource?.Set(ExtensionsBase.CurrentTime());

    public override string Text(IPayer payer) => DataResource is null
        ? label.Translate()
        : label.Translate(ExtensionMethods.ToTime(Math.Max(Left, 0)));

    double EndAfter(double start) => daily ? CalendarDay.StartOf(CalendarDay.At(start) + 1) : start + seconds;

    /// <summary>
    /// Returns the start time. Corrects one that lies in the future because the clock was ahead: the waiting time restarts,
    /// and a daily one is over, unless it has started today.
    /// </summary>
    double StartOf(DataResource start)
    {
        var now = ExtensionsBase.CurrentTime();
        if (start.Value <= now || daily && !CalendarDay.HasBegunSince(CalendarDay.At(start.Value))) return start.Value;
        start.Set(daily ? CalendarDay.StartOf(CalendarDay.Today - 1) : now);
        return start.Value;
    }
}
