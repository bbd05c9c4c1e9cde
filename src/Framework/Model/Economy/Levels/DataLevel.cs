namespace Vrex;

/// <summary>How the player did in a level. Only that it was finished is saved.</summary>
public class DataLevel : Data
{
    public DataLevel(string id, IReference reference) : base(id, reference) { }

    public DataLevel(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>In seconds since 1970, like the end.</summary>
    public double StartTime { get; set; }
    public double EndTime { get; set; }
    public double Duration => EndTime - StartTime;
    public long Steps { get; set; }
    public bool Skipped { get; set; }
    public bool Completed { get; set; }

    public void Begin()
    {
        StartTime = ExtensionsBase.CurrentTime();
        Send();
    }

    public void End(bool skip, long moves)
    {
        EndTime = ExtensionsBase.CurrentTime();
        Steps = moves;
        Skipped = skip;
        Completed = true;
        Send();
    }

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["completed"] = Completed };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        Completed = dictionary.Extract<bool>("completed");
    }
}
