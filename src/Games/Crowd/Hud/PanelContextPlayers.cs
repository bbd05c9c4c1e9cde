namespace Vrex.UI.CROWD;

/// <summary>Shows a label over each living crowd, and a pointer to the pick-up nearest to the player.</summary>
public class PanelContextPlayers : BattlePanel
{
    /// <summary>Highest number of times a frame that overlapping markers are pushed apart. In a long row, a push has to pass from marker to marker.</summary>
    const int Rounds = 60;

    /// <summary>Parent of the markers. Fills the screen.</summary>
    public Transform root = null!;

    /// <summary>Lists near the edge of the screen that markers must not cover.</summary>
    public Transform[] avoided = [];

    /// <summary>Labels by team.</summary>
    readonly Dictionary<int, ItemWorldMarker> items = [];

    /// <summary>All labels, and the pointer to the nearest pick-up.</summary>
    readonly List<ItemWorldMarker> markers = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Connected && parameters.Get<PlayerCrowd>(0) is { } crowd) Add(crowd);
        if (message == Message.Disconnected) Remove(parameters.Int());
    }

    /// <summary>Places all markers together: each as near to its target as possible, then pushed along the screen's edge until none overlap.</summary>
    protected override void OnBeforeDrawing()
    {
        var shown = markers.FindAll(marker => marker.Target != null);
        var covered = avoided.Where(list => list.IsAlive()).Select(AreaOf).ToList();
        foreach (var marker in shown) marker.FollowTarget();
        for (var round = 0; round < Rounds && PushApart(shown, covered); round++) { }
        foreach (var marker in shown) marker.Glide();
    }

    /// <summary>Pushes overlapping markers apart, and out of covered areas. Returns whether any has moved.</summary>
    static bool PushApart(List<ItemWorldMarker> shown, List<Rectangle> covered)
    {
        var hasMoved = false;
        for (var i = 0; i < shown.Count; i++)
        {
            foreach (var area in covered) hasMoved |= shown[i].PushOutOf(area);
            for (var j = 0; j < i; j++) hasMoved |= shown[i].PushApart(shown[j]);
        }
        return hasMoved;
    }

    /// <summary>Returns the area around all visible lines of a list, measured from the middle of the screen as markers are.</summary>
    Rectangle AreaOf(Transform list)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var line in list.Children.Where(line => line.Object.Active))
        {
            var corner = root.FromWorld(line.PointToWorld(new(line.Area.Min, 0))).AsVector2() - root.Area.Center;
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner + line.Size));
        }
        return max.X < min.X ? default : new(min, max - min);
    }

    void Add(PlayerCrowd crowd)
    {
        Remove(crowd.Team);
        if (crowd.IsMine && UIItemType.ItemNearBonus.Create<ItemWorldMarker>(root, crowd) is { } pointer) markers.Add(pointer);
        if (UIItemType.ItemContextPlayer.Create<ItemWorldMarker>(root, crowd) is { } label) markers.Add(items[crowd.Team] = label);
    }

    void Remove(int team)
    {
        if (!items.Remove(team, out var label)) return;
        markers.Remove(label);
        label.AliveOrNull()?.DestroySelf();
    }
}
