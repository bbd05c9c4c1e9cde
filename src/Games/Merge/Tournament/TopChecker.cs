namespace Vrex;

/// <summary>
/// Button that opens the leaderboard, the regatta. It is hidden at first, then a preview, and at a certain rank the real button. The
/// records store both ranks as the unit level of a feature.
/// </summary>
public class TopChecker : FeatureChecker, ISubscriber
{
    public Label captionText = null!;

    /// <summary>Shows on the preview which rank opens the leaderboard.</summary>
    public Label? levelText;
    public string dataTopId = "tops.earnings";

    /// <summary>Id of a feature of the game. The preview appears at the rank that unlocks this feature.</summary>
    public string dataPreviewId = "features.randomBonuses";

    /// <summary>Objects of the preview and of the real button.</summary>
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

    /// <summary>Does nothing, since the leaderboard opens by the player's rank, not by ships.</summary>
    protected override void OnChanged() { }

    /// <summary>Updates the button to the player's rank.</summary>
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

    /// <summary>Changes the state of the button and saves it.</summary>
    /// <returns>Whether the state is new.</returns>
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

    /// <summary>Shows the preview, the real button or neither.</summary>
    public void UpdateView()
    {
        finalTransf.Active = dataFeature is { Show: true };
        previewTransf.Active = !finalTransf.Active && previewDataFeature is { Show: true };
    }

    /// <summary>Updates the player's place on the button.</summary>
    public void OnChangedTop()
    {
        if (dataTop is { Entered: true, Place: >= 0 and var place }) captionText.SetText(() => (place + 1).ToFormatNumber());
    }
}

/// <summary>States of the leaderboard button.</summary>
public enum TopState
{
    None = 0,
    Hide = 1,
    Preview = 2,
    Open = 3,
}
