namespace Vrex.UI.CROWD;

/// <summary>The three largest crowds, and below them the player's if it is none of them.</summary>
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
        // By the match's own ranking, so that equal crowds stand in the order of their numbers.
        players.Sort(static (one, other) => one.Position - other.Position);
        for (var i = 0; i < Math.Min(TopLines, players.Count); i++)
        {
            if (i == topItems.Count) topItems.Add(CreateLine(topMembersPlacer, players[i]));
            else topItems[i].UpdateData(players[i]);
        }
        ShowOwnLine(players.FindIndex(static crowd => crowd.IsMine));
    }

    /// <summary>Dozens may join in one frame, and the list is drawn once for all of them.</summary>
    protected override void OnFrame()
    {
        if (hasChanged) UpdateTop();
        hasChanged = false;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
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

/// <summary>A line of that list, in its crowd's colour.</summary>
public class ItemTopPlayer : ItemCrowd
{
    public Image skinsIcon = null!;
    public Label skinsAmountText = null!, nicknameText = null!, positionTopText = null!;
    public SceneObject ownSelectionBG = null!;

    /// <summary>How much white the texts get, since the darker colours can't be read on the line.</summary>
    public float paleness;

    PlayerCrowd? player;
    int currentPlace = -1, currentCount = -1;

    public override UIItemType ItemType => UIItemType.ItemBattleTopRating;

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
        skinsIcon.Color = crowd.Color;
        skinsAmountText.Color = nicknameText.Color = positionTopText.Color = Color.Lerp(crowd.Color, Color.White, paleness);
        ownSelectionBG.Active = crowd.IsMine;
    }

    void Refresh()
    {
        if (player!.Count != currentCount) skinsAmountText.Text = $"{currentCount = player.Count}";
        if (player.Position != currentPlace) positionTopText.Text = $"#{currentPlace = player.Position}";
    }
}
