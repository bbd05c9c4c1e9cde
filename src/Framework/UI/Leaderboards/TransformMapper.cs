namespace Vrex;

/// <summary>The part of a window that shows a leaderboard. Until the player takes part, it shows an invitation instead.</summary>
public sealed class TransformMapper
{
    /// <summary>Id of the leaderboard.</summary>
    public string RefId { get; set; } = "tops.earnings";

    /// <summary>Parent of the leaderboard's rows.</summary>
    public Transform Parent { get; set; } = null!;

    /// <summary>Shown until the player takes part.</summary>
    public SceneObject EnterTab { get; set; } = null!;

    /// <summary>Shown once the player takes part. Contains the rows.</summary>
    public SceneObject TopTab { get; set; } = null!;

    /// <summary>Button with which the player enters the leaderboard.</summary>
    public Button Button { get; set; } = null!;

    /// <summary>Shown while there are no rows.</summary>
    public SceneObject? loading;
    public ScrollView? scroll;

    /// <summary>Tab that selects this leaderboard in a window with several.</summary>
    public Toggle? toggle;
    public UIItemType itemType = UIItemType.ItemTop;

    readonly List<ItemTop> items = [];
    ReferenceRewardsPlace? rewards;
    ItemTop? myItem;

    public DataTop? DataTop { get; private set; }

    /// <summary>Sets up the leaderboard on the first call and updates it. Call this whenever the window is shown.</summary>
    public void Init()
    {
        if (DataTop == null)
        {
            DataTop = ExtensionsBase.GetData<DataTop>(ReferenceType.Tops, RefId);
            rewards = DataTop?.Reference?.Rewards;
            Button.Clicked.Add(OnClick);
            toggle?.Changed.Add(OnEnable);
        }
        Update();
    }

    /// <summary>Shows the invitation or the rows, depending on whether the player takes part.</summary>
    public void Update()
    {
        if (DataTop == null) return;
        EnterTab.Active = !DataTop.Entered;
        TopTab.Active = DataTop.Entered;
        OnChangeTops();
        if (!DataTop.Entered) return;
        if (items.Count == 0) DataTop.OnChangedItem += OnChangeTops;
        DataTop.SaveLastPlace();
    }

    /// <summary>Enters the player into the leaderboard.</summary>
    public void OnClick()
    {
        DataTop!.Enter();
        SendToUI(Message.TournamentEnter);
        Update();
    }

    /// <summary>Updates the rows after the leaderboard has changed.</summary>
    public void OnChangeTops()
    {
        if (DataTop!.Entered) ShowMembers(DataTop.Members.Items);
        if (items.Count > 0) DataTop.OnChangedItem -= OnChangeTops;
        if (loading != null) loading.Active = items.Count == 0;
    }

    /// <summary>Shows the members. Rows are reused, since creating a hundred new ones takes long.</summary>
    void ShowMembers(List<Data> members)
    {
        for (var i = 0; i < members.Count; i++)
        {
            if (i < items.Count) items[i].Initialize(members[i], rewards);
            else if (itemType.Create<ItemTop>(Parent, members[i], rewards) is { } made) items.Add(made);
        }
        while (items.Count > members.Count)
        {
            items[^1].DestroySelf();
            items.RemoveAt(items.Count - 1);
        }
        myItem = items.Find(item => item.DataMember.IsMe);
        OnEnable(true);
    }

    /// <summary>Scrolls the player's own row to the middle of the view.</summary>
    public void OnEnable(bool enable)
    {
        if (enable && myItem != null) scroll?.ScrollTo(myItem.Transform);
    }
}
