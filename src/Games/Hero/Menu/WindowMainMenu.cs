namespace Vrex.HERO;

/// <summary>Older, simpler main menu, with gold and best score. During a run it shows score and progress.</summary>
public class WindowMainMenu : Window
{
    const int GoldPlace = 3;
    const float Pop = 1.3f, PopTime = 0.05f;

    public SceneObject curPointsPlace = null!, bestPointsPlace = null!;
    public Label? curPoints, bestPoints;
    public Transform? resourceItemsPlacer;

    /// <summary>Background of the gold. Hidden for one frame until the counter has its size.</summary>
    public SceneObject? bGImageGO;

    /// <summary>Progress in the current stage.</summary>
    public Slider? progressSlider;

    public ReferenceGetter scoreBestLong = new();
    public ReferenceGetter goldResource = new(ReferenceType.Resources, "resources.gold");

    IUIItem? gold;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.ToBattle) ShowPoints(current: true, best: false);
        if (message == Message.SetPage && parameters.Get<Page>(0) is not Page.None and var page)
            ShowPoints(current: page is Page.Battle or Page.ComboInfo or Page.NewThing or Page.BattleContinue, best: true);
    }

    public void UpdateData()
    {
        if (gold == null) CreateResourceItem();
        UpdateBest();
        UpdateCurrent(Battle.Score);
    }

    public void UpdateBest()
    {
        if (bestPoints == null || scoreBestLong.GetData<DataLong>() is not { } best) return;
        bestPoints.SetText(() => best.Value.ToFormatNumberSimple());
        bestPoints.Transform.TweenScale(null, Vector3.One, new(Pop), PopTime, TweenMode.PingPong, 1);
    }

    public void UpdateCurrent(long score) => curPoints?.SetText(() => Battle.Score.ToFormatNumberSimple());
    public void UpdateProgress(float value) => progressSlider?.Value = Battle.StageProgress;
    public void SendLastPage() => SendToUI(Message.LastPage, UI?.CurrentPage);

    protected override void Init()
    {
        HeroServices.GameController?.OnChangedStageProgress += UpdateProgress;
        HeroServices.GameController?.OnChangedScore += UpdateCurrent;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        UpdateData();
        ShowPoints(current: false, best: true);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        HeroServices.GameController?.OnChangedStageProgress -= UpdateProgress;
        HeroServices.GameController?.OnChangedScore -= UpdateCurrent;
    }

    void ShowPoints(bool current, bool best) => (curPointsPlace.Active, bestPointsPlace.Active) = (current, best);

    void CreateResourceItem()
    {
        gold = UIItemType.ItemResource.Create(resourceItemsPlacer, goldResource.Data, GoldPlace);
        if (Object.ActiveInScene) StartRoutine(RenewGround());
    }

    IEnumerator<Wait> RenewGround()
    {
        bGImageGO?.Active = false;
        yield return Wait.FrameEnd;
        bGImageGO?.Active = true;
    }
}
