using System.Globalization;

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
    [Saved] public bool Completed { get; set; }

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
}

/// <summary>How far the player is in a game that is played level by level.</summary>
public class DataLevels : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Scenes;

    /// <summary>How many levels were finished, counting those that came again.</summary>
    [Saved(Min = 0)] public long Current { get; set; }

    /// <summary>The level to play.</summary>
    public DataLevel? CurrentLevel => After(Current);

    /// <summary>The level just finished.</summary>
    public DataLevel? PreviousLevel => After(Current - 1);

    /// <summary>The number that the player sees.</summary>
    public string CurrentLevelName => (Current + 1).ToString(CultureInfo.InvariantCulture);

    public override Data Create(IReference record) => new DataLevel(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataLevel(dictionary);

    public void StartLevel() => CurrentOrError()?.Begin();

    public void EndLevel(bool skip, long moves)
    {
        if (CurrentOrError() is not { } level) return;
        level.End(skip, moves);
        Current++;
        Send();
    }

    DataLevel? After(long finished) =>
        (Reference as ReferenceLevels)?.After(finished) is { } record ? GetItem<DataLevel>(record.Id) : null;

    DataLevel? CurrentOrError()
    {
        var level = CurrentLevel;
        if (level is null) Log.Error("All levels complete!");
        return level;
    }
}
