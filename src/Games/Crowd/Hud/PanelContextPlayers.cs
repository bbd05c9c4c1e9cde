namespace Vrex.UI.CROWD;

/// <summary>Shows a label over each living crowd, and a pointer to the pick-up nearest to the player.</summary>
public class PanelContextPlayers : BattlePanel
{
    public Transform root = null!;

    /// <summary>Lists near the edge of the screen that markers must not cover.</summary>
    public Transform[] avoided = [];

    /// <summary>Labels by team.</summary>
    readonly Dictionary<int, ItemWorldMarker> items = [];
    ItemWorldMarker? nearBonus;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Connected && parameters.Get<PlayerCrowd>(0) is { } crowd) Add(crowd);
        if (message == Message.Disconnected) Remove(parameters.Int());
    }

    /// <summary>Whether an area of the screen is free of everything that the marker must avoid.</summary>
    public bool HasRoom(ItemWorldMarker pointer, Rectangle wanted)
    {
        foreach (var label in items.Values)
            if (IsInTheWay(label)) return false;
        foreach (var list in avoided)
            for (var i = 0; list.IsAlive() && i < list.Children.Count; i++)
                if (list.Children[i] is { Object.Active: true } line && Meets(OnScreen(line))) return false;
        return nearBonus == null || !IsInTheWay(nearBonus);

        bool IsInTheWay(ItemWorldMarker other) => other.OccupiedArea is { } taken && Meets(taken) && pointer.GivesWayTo(other);
        bool Meets(Rectangle rectangle) => rectangle.Overlap(wanted) is { Width: > 0, Height: > 0 };
    }

    /// <summary>Returns the area of a list line, measured from the lower left corner as markers are.</summary>
    Rectangle OnScreen(Transform line)
    {
        var corner = root.FromWorld(line.PointToWorld(new(line.Area.Min, 0)));
        return new(new Vector2(corner.X, corner.Y) - root.Area.Min, line.Size);
    }

    void Add(PlayerCrowd crowd)
    {
        Remove(crowd.Team);
        if (crowd.IsMine) nearBonus = UIItemType.ItemNearBonus.Create<ItemWorldMarker>(root, crowd);
        if (UIItemType.ItemContextPlayer.Create<ItemWorldMarker>(root, crowd) is { } label) items[crowd.Team] = label;
    }

    void Remove(int team)
    {
        if (items.Remove(team, out var label)) label.AliveOrNull()?.DestroySelf();
    }
}
