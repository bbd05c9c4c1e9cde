namespace Vrex;

/// <summary>
/// The way to the regatta: nothing at first, then a preview, and from some rank on the button with the player's place.
/// The ranks stand in the features as the level of a unit.
/// </summary>
public class TopChecker : FeatureChecker, ISubscriber
{
    public Label captionText = null!;

    /// <summary>Says on the preview which rank is needed.</summary>
    public Label? levelText;
    public string dataTopId = "tops.earnings";
    public string dataPreviewId = "features.randomBonuses";
    public SceneObject previewTransf = null!, finalTransf = null!;

    TopState state;
    IRank? rank;
    DataFeature? previewDataFeature;
    DataTop? dataTop;

    public override string Description { get => "[TopChecker]"; set { } }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.RankUp || dataFeature is not { Show: false }) return;
        rank = parameters.Get<IRank>(0) ?? rank;
        UpdateInfo();
    }

    protected override void Init()
    {
        base.Init();
        previewDataFeature = GetData<DataFeature>(ReferenceType.Features, dataPreviewId);
        dataTop = GetData<DataTop>(ReferenceType.Tops, dataTopId);
        dataTop?.OnChangedItem += OnChangedTop;
        OnChangedTop();
        state = dataFeature is { Show: true } ? TopState.Open : previewDataFeature is { Show: true } ? TopState.Preview : TopState.Hide;
        Reaction(Message.RankUp, [RankSystem?.Current]);
        UpdateView();
        if (levelText != null && dataFeature?.Reference is ReferenceFeatureMerge record) levelText.Text = $"{record.requirement.unitLevel}";
        if (state != TopState.Open) ExtensionsBase.AddSubscriber(StaticType.RankSystem, this);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        dataTop?.OnChangedItem -= OnChangedTop;
        ExtensionsBase.RemoveSubscriber(StaticType.RankSystem, this);
    }

    /// <summary>It is the rank that counts here, not the ships.</summary>
    protected override void OnChanged() { }

    public void UpdateInfo()
    {
        if (IsReached(dataFeature))
        {
            if (SetState(TopState.Open)) Announce();
        }
        else if (IsReached(previewDataFeature)) SetState(TopState.Preview);
        else SetState(TopState.Hide);
    }

    bool IsReached(DataFeature? feature) => rank?.Level >= (feature?.Reference as ReferenceFeatureMerge)?.requirement.unitLevel;

    public bool SetState(TopState next)
    {
        if (next == state) return false;
        state = next;
        if (state == TopState.Preview) previewDataFeature?.SetShow();
        if (state == TopState.Open) dataFeature?.SetShow();
        UpdateView();
        return true;
    }

    void Announce()
    {
        if (dataFeature?.Reference is Reference record)
            EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: false, Page.CongratulationFeature, record.Icon, record.Name);
    }

    public void UpdateView()
    {
        finalTransf.Active = dataFeature is { Show: true };
        previewTransf.Active = !finalTransf.Active && previewDataFeature is { Show: true };
    }

    public void OnChangedTop()
    {
        if (dataTop is { Entered: true, Place: >= 0 }) captionText.Text = (dataTop.Place + 1).ToFormatNumber();
    }
}

/// <summary>How much of the regatta's button there is.</summary>
public enum TopState
{
    None = 0,
    Hide = 1,
    Preview = 2,
    Open = 3,
}
