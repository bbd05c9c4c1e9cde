namespace Vrex;

/// <summary>
/// A period that must have run out: the one timer of the economy. The resource keeps the time at which it began; one
/// without a resource always holds.
/// </summary>
public class RequirementTimeResource : Requirement
{
    [Saved] public long seconds = 15;
    [Saved] public string timeResource = "";

    /// <summary>The key of a text in which {0} is the time left.</summary>
    [Saved] public string label = "";

    DataResource? dataResource;

    public RequirementTimeResource() { }

    public RequirementTimeResource(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string RequirementType => "requirement.timeResource";

    public DataResource? DataResource =>
        timeResource == "" ? null : dataResource ??= ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, timeResource);

    /// <summary>Seconds to go; below 0 when the period has run out, and -1 without one.</summary>
    public double Left => DataResource is { } start ? seconds - Passed(start) : -1;

    public override bool Check(IPayer payer) => DataResource is not { } start || Passed(start) > seconds;

    /// <summary>How many periods have passed.</summary>
    public override double Count(IPayer payer) => DataResource is { } start ? Passed(start) / seconds : 0;

    /// <summary>Begins the period again.</summary>
    public override void Update(IPayer payer) => DataResource?.Set(ExtensionsBase.CurrentTime());

    public override string Text(IPayer payer) => DataResource is null
        ? label.Translate()
        : string.Format(label.Translate(), ExtensionMethods.ToTime(Math.Max(Left, 0)));

    /// <summary>A period that begins in the future, since the clock was set back, begins now: nobody waits for a year.</summary>
    static double Passed(DataResource start)
    {
        var now = ExtensionsBase.CurrentTime();
        if (start.Value > now) start.Set(now);
        return now - start.Value;
    }
}
