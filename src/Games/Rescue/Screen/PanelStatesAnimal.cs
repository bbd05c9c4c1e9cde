namespace Vrex.UI.RESQUE;

/// <summary>The top of the screen: stars, best score and level, and in play the bar, the score and at first how to play.</summary>
public class PanelStatesAnimal : WindowRescue
{
    public Label curPoints = null!, bestPoints = null!, levelCaption = null!, starsCaption = null!;
    public Transform progressPlace = null!;

    /// <summary>Always hidden: the farm's name shows only where it is edited.</summary>
    public Transform? farmNamePlace;
    public Slider progressSlider = null!;
    public Button settingsButton = null!;
    public string pintsResourceId = "resources.points", bestPpintsId = "resources.points.best", starsResourceId = "resources.stars";
    public string progressLongsId = "longs.progress", levelLongsDataId = "longs.level";

    /// <summary>Shown in the first level: at its first road, where the traffic waits, and at the second, where it doesn't.</summary>
    public SceneObject? lesson, caution;

    DataResource? pointsData, bestPointsData, starsData;
    DataLong? progressData, levelData;

    public void OnSettingsClick() => SendToUI(Message.RequestPage, Page.Settings, UI!.CurrentPage);
    public void SetPause(bool state) => SendToUI(Message.PauseGame, state);

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.SetPage) UpdateProgress();
        else if (message == Message.GameProgress) progressSlider.Value = parameters.Get<float>(0);
    }

    /// <summary>Escape leaves a run for the menu. The other pages have windows of their own.</summary>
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

    static void Change(Label label, string text)
    {
        label.Text = text;
        Pulse(label);
    }

    void UpdateCurrent() => curPoints.Text = Text(pointsData);
    void UpdateBest() => Change(bestPoints, Text(bestPointsData));
    void UpdateStars() => Change(starsCaption, (starsData?.Value ?? 0).ToFormatNumber(3, false));
    void UpdateLevel() => Change(levelCaption, Text(levelData));

    void UpdateProgress()
    {
        var isPlaying = UI?.CurrentPage == Page.GameMode;
        progressPlace.Object.Active = isPlaying;
        int? road = isPlaying && levelData?.Value == 1 ? GameControllerResque.Current?.Stretch : null;
        lesson?.Active = road == 0;
        caution?.Active = road == 1;
        if (isPlaying && progressData != null) progressSlider.Value = progressData.Value / 100f;
    }
}
