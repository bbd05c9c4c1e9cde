namespace Vrex;

/// <summary>
/// Runs the sequence of levels: builds the current one for the main page, enables the ball on the game page, and opens
/// the result page at the end.
/// </summary>
public class GameControllerSplat : StaticBehaviour, IWorldBuilder
{
    const string BallPath = "Prefabs/Units/unit.logic";

    /// <summary>Time in seconds for which a finished level stays in view before the result.</summary>
    const float ResultDelay = 1;

    public CameraSystemSplat? cameraSystem;

    /// <summary>Whether cheats for developers are on, such as no advertisements between levels. Copied to the profile, where the windows read it.</summary>
    public bool cheat;

    /// <summary>Saved switch that receives the value of <see cref="cheat"/>.</summary>
    public ReferenceGetter dataCheat = new();

    FieldSplat? currentLevel;
    UnitSplat? currentUnit;
    DataLevel? currentData;
    DataLevels? dataLevels;
    Routine? building;

    /// <summary>Time of the previous frame, in seconds since 1970.</summary>
    double lastFrame;

    public static GameControllerSplat? Instance => ExtensionsBase.Instance(StaticType.StaticPattern) as GameControllerSplat;

    public FieldSplat? Field => currentLevel.AliveOrNull();
    public UnitSplat? Ball => currentUnit;
    public bool HasBuilt => dataLevels != null && !building.IsAlive();

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded)
        {
            dataCheat.GetData<DataBool>()?.Set(cheat);
            StartGame();
        }
        if (message != Message.SetPage) return;
        if (parameters.Get<Page>(0) == Page.GameMode) EnableBall();
        if (parameters.Get<Page>(0) == Page.Base) StartGame();
    }

    /// <summary>Builds the current level. If it is on screen already, it stays as it is, with its paint.</summary>
    public void StartGame()
    {
        Log.Info("StartGame", this);
        dataLevels ??= ExtensionsBase.GetDatas<DataLevels>(ReferenceType.Scenes);
        if (dataLevels?.CurrentLevel is not { } level) Log.Error("All levels complete!", this);
        else if (level != currentData)
        {
            currentData = level;
            building?.Stop();
            building = StartRoutine(Build(level));
        }
    }

    /// <summary>Stops the ball and opens the result page after a pause.</summary>
    public void EndGame()
    {
        currentUnit?.EndGame();
        Profile?.SaveSoon();
        if (currentData is { } won) After(ResultDelay, () => ShowResult(won));
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        cameraSystem ??= Object.GetBelow<CameraSystemSplat>();
    }

    /// <summary>
    /// Counts only the time in which the player plays: not that of an advert, a pause or a sleeping computer, nor of other pages
    /// once the ball has moved. Moves the start time for that.
    /// </summary>
    protected override void OnFrame()
    {
        var now = ExtensionsBase.CurrentTime();
        var isPlayed = !FullScreenCover.IsShown && (UI?.CurrentPage == Page.GameMode || Field is not { HasBegun: true });
        if (Field is { IsOver: false }) currentData?.StartTime += now - lastFrame - (isPlayed ? Clock.Delta : 0);
        lastFrame = now;
    }

    IEnumerator<Wait> Build(DataLevel level)
    {
        yield return Wait.NextFrame;
        Field?.Object.Destroy();
        var path = ((Reference)level.Reference!).Prefab;
        if ((currentLevel = Create<FieldSplat>(path)) is not { } built)
        {
            Log.Error($"Prefab of {level.ReferenceId} is NULL: {path}", this);
            yield break;
        }
        built.GameController = this;
        if (built.CameraPosition is { } anchor) cameraSystem?.SetPosition(anchor.Position);
        yield return Wait.NextFrame;
        currentUnit ??= Create<UnitSplat>(BallPath);
        currentUnit?.StartGame(built);
        // The player may have opened the game page before the level was built.
        if (UI?.CurrentPage == Page.GameMode) EnableBall();
    }

    static T? Create<T>(string path) where T : Component => Resources.Load<Template>(path)?.Create().Get<T>();

    void EnableBall()
    {
        Field?.RestartClockIfUntouched();
        currentUnit?.EnableInput(Field is { IsOver: false });
    }

    static void ShowResult(DataLevel won)
    {
        SendToUI(Message.RequestPage, Page.Result);
        Analytics?.SendEvent("level_finish", new() { ["level"] = won.ReferenceId, ["skin"] = DataUnitsSplat.Worn?.ReferenceId ?? "", ["time"] = won.Duration });
    }
}
