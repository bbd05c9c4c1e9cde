namespace Vrex.UI.RESQUE;

/// <summary>Top bar of the screen with stars, best score and level. During a run it also shows progress and score, and instructions at first.</summary>
public class PanelStatesAnimal : WindowRescue
{
    public Label curPoints = null!, bestPoints = null!, levelCaption = null!, starsCaption = null!;

    /// <summary>Part with the progress bar. Only visible during a run.</summary>
    public Transform progressPlace = null!;

    /// <summary>Place for the farm's name. Always hidden, since the name is only shown where it can be edited.</summary>
    public Transform? farmNamePlace;

    public Slider progressSlider = null!;
    public Button settingsButton = null!;

    /// <summary>Id of the saved score.</summary>
    public string pintsResourceId = "resources.points";

    /// <summary>Id of the saved best score.</summary>
    public string bestPpintsId = "resources.points.best";

    /// <summary>Id of the saved amount of stars.</summary>
    public string starsResourceId = "resources.stars";

    /// <summary>Id of the saved progress of the run, from 0 to 100.</summary>
    public string progressLongsId = "longs.progress";

    /// <summary>Id of the saved number of the level.</summary>
    public string levelLongsDataId = "longs.level";

    /// <summary>Instructions at the first and at the second road of the first level.</summary>
    public SceneObject? lesson, caution;

    DataResource? pointsData, bestPointsData, starsData;
    DataLong? progressData, levelData;

    /// <summary>Number of stars that are still flying to their counter, which does not include them yet.</summary>
    double flyingStars;

    public void OnSettingsClick() => SendToUI(Message.RequestPage, Page.Settings, UI!.CurrentPage);

    /// <summary>Sends <see cref="Message.PauseGame"/>, to which nothing reacts. The run pauses when another page opens.</summary>
    public void SetPause(bool state) => SendToUI(Message.PauseGame, state);

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.SetPage) UpdateProgress();
        else if (message == Message.GameProgress) progressSlider.Value = parameters.Get<float>(0);
        else if (message == Message.CheckAddMoney)
        {
            flyingStars = parameters.Get<double>(0);
            UpdateStars();
        }
    }

    /// <summary>Whether Escape leads back to the menu. Only during a run, since the other pages have windows of their own.</summary>
    protected override bool CanCloseWithEscape => base.CanCloseWithEscape && UI?.CurrentPage == Page.GameMode;

    protected override void Init() => pressEffect.Wire(settingsButton, OnSettingsClick);

    protected override void Initialize()
    {
        base.Initialize();
        farmNamePlace?.Object.Active = false;
        bestPointsData = Watch(GetData<DataResource>(ReferenceType.Resources, bestPpintsId), UpdateBest);
        pointsData = Watch(GetData<DataResource>(ReferenceType.Resources, pintsResourceId), UpdateCurrent);
        starsData = Watch(GetData<DataResource>(ReferenceType.Resources, starsResourceId), UpdateStars);
        levelData = Watch(GetData<DataLong>(ReferenceType.Longs, levelLongsDataId), UpdateLevel);
        progressData = Watch(GetData<DataLong>(ReferenceType.Longs, progressLongsId), UpdateProgress);
        UpdateBest();
        UpdateCurrent();
        UpdateStars();
        UpdateLevel();
        UpdateProgress();
    }

    static void Change(Label label, Func<string> text)
    {
        var before = label.Text;
        label.SetText(text);
        if (label.Text != before) Pulse(label);
    }

    void UpdateCurrent() => curPoints.SetText(() => Text(pointsData?.Value));
    void UpdateBest() => Change(bestPoints, () => Text(bestPointsData?.Value));
    void UpdateStars() => Change(starsCaption, () => Text(starsData?.Value - flyingStars));
    void UpdateLevel() => Change(levelCaption, () => Text(levelData?.Value));

    void UpdateProgress()
    {
        var isPlaying = UI?.CurrentPage == Page.GameMode;
        progressPlace.Object.Active = isPlaying;
        int? road = isPlaying && levelData?.Value == 1 ? GameControllerResque.Current?.CurrentStage : null;
        lesson?.Active = road == 0;
        caution?.Active = road == 1;
        if (isPlaying && progressData != null) progressSlider.Value = progressData.Value / 100f;
    }
}
