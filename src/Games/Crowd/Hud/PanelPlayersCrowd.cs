namespace Vrex.UI.CROWD;

/// <summary>Shows the three largest crowds, and below them the player's crowd if it is not among them.</summary>
public class PanelPlayersCrowd : BattlePanel
{
    const int TopLines = 3;

    public Transform topMembersPlacer = null!, ownNonTopMemberPlacer = null!;

    readonly List<PlayerCrowd> players = [];
    readonly List<ItemTopPlayer> topItems = [];
    ItemTopPlayer? ownMemberItem;
    bool hasChanged;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Connected || parameters.Get<PlayerCrowd>(0) is not { } crowd) return;
        players.Add(crowd);
        crowd.OnChangeCollection += NoteChange;
    }

    public void UpdateTop()
    {
        players.RemoveAll(static crowd => !crowd.IsAlive());
        // The match's ranking decides, so that equal crowds keep a fixed order.
        players.Sort(static (one, other) => one.Position - other.Position);
        for (var i = 0; i < Math.Min(TopLines, players.Count); i++)
        {
            if (i == topItems.Count) topItems.Add(CreateLine(topMembersPlacer, players[i]));
            else topItems[i].UpdateData(players[i]);
        }
        ShowOwnLine(players.FindIndex(static crowd => crowd.IsMine));
    }

    /// <summary>Updates the list at most once a frame, since dozens of people may join at the same time.</summary>
    protected override void OnFrame()
    {
        if (hasChanged) UpdateTop();
        hasChanged = false;
    }

    protected override void OnDestroyed()
    {
        foreach (var crowd in players) crowd.OnChangeCollection -= NoteChange;
    }

    void NoteChange() => hasChanged = true;

    void ShowOwnLine(int index)
    {
        if (index >= TopLines) (ownMemberItem ??= CreateLine(ownNonTopMemberPlacer, players[index])).UpdateData(players[index]);
        ownMemberItem?.Object.Active = index >= TopLines;
    }

    static ItemTopPlayer CreateLine(Transform place, PlayerCrowd crowd) => UIItemType.ItemBattleTopRating.Create<ItemTopPlayer>(place, crowd)!;
}

/// <summary>One line of the list of largest crowds, in the crowd's colour.</summary>
public class ItemTopPlayer : ItemCrowd
{
    public Image skinsIcon = null!;
    public Label skinsAmountText = null!, nicknameText = null!, positionTopText = null!;
    public SceneObject ownSelectionBG = null!;

    /// <summary>Share of white mixed into the text colour, 0 to 1. Dark colours would be hard to read.</summary>
    public float paleness;

    PlayerCrowd? player;
    int currentPlace = -1, currentCount = -1;

    public override UIItemType ItemType => UIItemType.ItemBattleTopRating;

    /// <summary>Sets up the row. Parameter: the crowd to show.</summary>
    public override void Initialize(params object?[] parameters) => UpdateData(parameters.Get<PlayerCrowd>(0)!);

    public void UpdateData(PlayerCrowd crowd)
    {
        if (crowd != player) Bind(crowd);
        Refresh();
    }

    protected override void OnDestroyed() => player?.OnChange -= Refresh;

    void Bind(PlayerCrowd crowd)
    {
        player?.OnChange -= Refresh;
        player = crowd;
        player.OnChange += Refresh;
        nicknameText.Text = crowd.Nick;
        skinsAmountText.SetText(() => crowd.Count.ToFormatNumberSimple());
        skinsIcon.Color = crowd.Color;
        skinsAmountText.Color = nicknameText.Color = positionTopText.Color = Color.Lerp(crowd.Color, Color.White, paleness);
        ownSelectionBG.Active = crowd.IsMine;
    }

    void Refresh()
    {
        if (player!.Count != currentCount) skinsAmountText.RefreshText();
        if (player.Position != currentPlace) positionTopText.Text = $"#{currentPlace = player.Position}";
        currentCount = player.Count;
    }
}
