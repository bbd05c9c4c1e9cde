namespace Vrex;

/// <summary>
/// Waiting time: fulfilled when a number of seconds has passed since the start. All timers of the economy use it. A
/// resource stores the start time; without one, the condition is always fulfilled.
/// </summary>
public class RequirementTimeResource : Requirement
{
    /// <summary>Length of the waiting time in seconds.</summary>
    [Saved] public long seconds = 15;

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
    public double Left => DataResource is { } start ? seconds - Passed(start) : -1;

    public override bool Check(IPayer payer) => DataResource is not { } start || Passed(start) > seconds;

    /// <summary>Returns how many times the period has passed since the start, including fractions.</summary>
    public override double Count(IPayer payer) => DataResource is { } start ? Passed(start) / seconds : 0;

    /// <summary>Restarts the waiting time.</summary>
    public override void Update(IPayer payer) => DataResource?.Set(ExtensionsBase.CurrentTime());

    public override string Text(IPayer payer) => DataResource is null
        ? label.Translate()
        : label.Translate(ExtensionMethods.ToTime(Math.Max(Left, 0)));

    /// <summary>Returns the seconds since the start. Restarts the time if its start lies in the future, because the clock was set back.</summary>
    static double Passed(DataResource start)
    {
        var now = ExtensionsBase.CurrentTime();
        if (start.Value > now) start.Set(now);
        return now - start.Value;
    }
}
