using System.Globalization;

namespace Vrex;

/// <summary>Player's result in one level. Only <see cref="Completed"/> is saved.</summary>
public class DataLevel : Data
{
    public DataLevel(string id, IReference reference) : base(id, reference) { }

    public DataLevel(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Start time in seconds since 1970.</summary>
    public double StartTime { get; set; }

    /// <summary>End time in seconds since 1970.</summary>
    public double EndTime { get; set; }

    /// <summary>Time from start to end, in seconds.</summary>
    public double Duration => EndTime - StartTime;

    /// <summary>Number of moves that the player made.</summary>
    public long Steps { get; set; }

    /// <summary>Whether the player skipped the level.</summary>
    public bool Skipped { get; set; }

    /// <summary>Whether the player has finished or skipped the level.</summary>
    [Saved] public bool Completed { get; set; }

    /// <summary>Stores the start time.</summary>
    public void Begin()
    {
        StartTime = ExtensionsBase.CurrentTime();
        Send();
    }

    /// <summary>Stores the result, and marks the level as completed.</summary>
    public void End(bool skip, long moves)
    {
        EndTime = ExtensionsBase.CurrentTime();
        Steps = moves;
        Skipped = skip;
        Completed = true;
        Send();
    }
}

/// <summary>Player's progress in a game that is played level by level.</summary>
public class DataLevels : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Scenes;

    /// <summary>Number of finished levels, including repeated ones.</summary>
    [Saved(Min = 0)] public long Current { get; set; }

    /// <summary>Level to play next, or null if there is none.</summary>
    public DataLevel? CurrentLevel => After(Current);

    /// <summary>Level that the player finished last, or null before the first.</summary>
    public DataLevel? PreviousLevel => After(Current - 1);

    /// <summary>Number of the next level as the player sees it, from 1.</summary>
    public string CurrentLevelName => (Current + 1).ToString(CultureInfo.InvariantCulture);

    public override Data Create(IReference record) => new DataLevel(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataLevel(dictionary);

    /// <summary>Stores the start time of the current level.</summary>
    public void StartLevel() => CurrentOrError()?.Begin();

    /// <summary>Completes the current level. The next one becomes the current level.</summary>
    public void EndLevel(bool skip, long moves)
    {
        if (CurrentOrError() is not { } level) return;
        level.End(skip, moves);
        Current++;
        Send();
    }

    DataLevel? After(long finished) =>
        (Reference as ReferenceLevels)?.LevelAfter(finished) is { } record ? GetItem<DataLevel>(record.Id) : null;

    DataLevel? CurrentOrError()
    {
        var level = CurrentLevel;
        if (level is null) Log.Error("All levels complete!");
        return level;
    }
}
