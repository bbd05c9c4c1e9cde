namespace Vrex;

/// <summary>The part of a window that shows a leaderboard: an invitation until the player takes part, and then who is where.</summary>
public sealed class TransformMapper
{
    public string RefId { get; set; } = "tops.earnings";

    /// <summary>Holds the rows.</summary>
    public Transform Parent { get; set; } = null!;

    /// <summary>What is shown before the player takes part, and after.</summary>
    public SceneObject EnterTab { get; set; } = null!;
    public SceneObject TopTab { get; set; } = null!;

    /// <summary>Lets the player take part.</summary>
    public Button Button { get; set; } = null!;

    /// <summary>Shown while there are no rows.</summary>
    public SceneObject? loading;
    public ScrollView? scroll;

    /// <summary>Leads to this leaderboard where there are several.</summary>
    public Toggle? toggle;
    public UIItemType itemType = UIItemType.ItemTop;

    readonly List<ItemTop> items = [];
    ReferenceRewardsPlace? rewards;
    ItemTop? myItem;

    public DataTop? DataTop { get; private set; }

    /// <summary>To be called whenever the window refreshes.</summary>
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

    public void OnClick()
    {
        DataTop!.Enter();
        SendToUI(Message.TournamentEnter);
        Update();
    }

    public void OnChangeTops()
    {
        if (DataTop!.Entered) ShowMembers(DataTop.Members.Items);
        if (items.Count > 0) DataTop.OnChangedItem -= OnChangeTops;
        if (loading != null) loading.Active = items.Count == 0;
    }

    /// <summary>The rows stay for the next members, since a hundred new ones take their time.</summary>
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

    /// <summary>Brings the player's own row to the middle of the view.</summary>
    public void OnEnable(bool enable)
    {
        if (enable && scroll != null && myItem != null) MonoBehaviourBase.Coroutines?.StartStaticCoroutine(this, ScrollTo(scroll, myItem));
    }

    IEnumerator<Wait> ScrollTo(ScrollView view, ItemTop row)
    {
        yield return Wait.NextFrame;
        if (view.IsAlive() && row.IsAlive()) view.NormalizedPosition = new(0, HeightOf(row.Transform, view));
    }

    /// <summary>How high the list stands when it has this row in the middle, or as near to it as its ends allow.</summary>
    internal static float HeightOf(Transform row, ScrollView view)
    {
        var content = view.Content!;
        var above = content.Area.Max.Y - row.LocalPosition.Y - view.Transform.Size.Y / 2;
        return Math.Clamp(1 - above / Math.Max(content.Size.Y - view.Transform.Size.Y, 1), 0, 1);
    }
}
