namespace Vrex;

/// <summary>Base of the manager of a game that goes from one level to the next. It builds the current level when it is told to.</summary>
public abstract class LevelManager<TLevel> : StaticBehaviour, IWorldBuilder where TLevel : Component
{
    /// <summary>Saved states of all levels, and the current one among them.</summary>
    protected DataLevels? dataLevels;

    /// <summary>The level that is shown now. After a win it is no longer the current one.</summary>
    protected DataLevel? currentDataLevel;

    Routine? begin;

    public override StaticType StaticType => StaticType.GameManager;
    public TLevel? Level { get; private set; }

    /// <summary>Whether a level is shown and nothing is being built.</summary>
    public virtual bool IsReady => !begin.IsAlive() && Level.IsAlive();

    /// <summary>Whether building has been started at least once, and is over.</summary>
    public bool HasBuilt => dataLevels != null && !begin.IsAlive();

    /// <summary>Whether the level that is shown is also the one to play next.</summary>
    protected bool IsReplay => currentDataLevel == dataLevels!.CurrentLevel && Level.IsAlive();

    /// <summary>Configuration of the level that is shown.</summary>
    protected ReferenceLevel Record => (ReferenceLevel)currentDataLevel!.Reference!;

    /// <summary>Builds the current level, unless one is being built.</summary>
    public void PrepareToStartGame()
    {
        Log.Info("PrepareToStartGame", this);
        dataLevels ??= ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes);
        if (dataLevels?.CurrentLevel == null) Log.Error("All levels complete!", this);
        else if (!begin.IsAlive()) begin = StartRoutine(Build());
    }

    /// <summary>Builds the current level over several frames.</summary>
    protected abstract IEnumerator<Wait> Build();

    /// <summary>Destroys the level that is shown and creates the current one; null if its prefab is missing.</summary>
    protected TLevel? ReplaceLevel()
    {
        currentDataLevel = dataLevels!.CurrentLevel!;
        if (Level.AliveOrNull()?.Object is { } former)
        {
            // Ends its traffic at once. The vehicles are not children of the level, and would be drawn once more.
            former.Active = false;
            former.Destroy();
        }
        Level = Resources.Load<Template>(Record.Prefab)?.Create().Get<TLevel>();
        if (Level == null) Log.Error($"Prefab of {currentDataLevel.ReferenceId} is NULL: {Record.Prefab}", this);
        return Level;
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);
}
