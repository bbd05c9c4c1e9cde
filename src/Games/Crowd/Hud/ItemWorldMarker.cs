using Vrex.UI.CROWD;

namespace Vrex.UI;

/// <summary>
/// Base class of markers that float over a point of the town. If the point is off screen, the marker stays at the screen's edge and
/// points to it.
/// </summary>
public abstract class ItemWorldMarker : ItemCrowd
{
    const int MostLooks = 120;
    const float LookStep = 0.02f, SlideRate = 12;

    /// <summary>Shortest distance to the right and upper edges of the screen, in canvas units.</summary>
    public Vector2 offsetDown = new(128);

    /// <summary>Shortest distance to the left and lower edges of the screen, in canvas units.</summary>
    public Vector2 offsetUp = new(128);

    /// <summary>Size of the area that panels cover in each upper corner, in canvas units. Markers stay below it.</summary>
    public Vector2 corners;

    /// <summary>Size of the area that the marker keeps free of other markers at the edge, in canvas units.</summary>
    public Vector2 room = new(176, 116);

    /// <summary>Parent of the arrow. The arrow points down if not rotated.</summary>
    public Transform rotator = null!;

    /// <summary>Offset from the marker's ideal position at the edge, to avoid others.</summary>
    Vector2 aside;
    bool onScreen;

    /// <summary>Part of the screen that the marker covers or is moving to. Null while hidden.</summary>
    public Rectangle? OccupiedArea { get; protected set; }

    PanelContextPlayers Panel => field ??= Object.GetAbove<PanelContextPlayers>()!;
    Vector2 Screen => Transform.Parent!.Size;

    /// <summary>
    /// Whether this marker must avoid another. At the edge, newer markers avoid older ones; any marker at the edge avoids those over
    /// their point.
    /// </summary>
    public bool GivesWayTo(ItemWorldMarker other) => other != this && (other.onScreen || other.Transform.SiblingIndex < Transform.SiblingIndex);

    /// <summary>Moves the marker over a point of the town, or to the edge. Needs a parent that fills the screen.</summary>
    /// <param name="lift">Height of the marker above the point, in canvas units.</param>
    /// <returns>Whether the point is on screen.</returns>
    protected bool PointAt(Vector3 point, float lift = 0)
    {
        var center = point.From3DToUI(MainCamera) * Screen + new Vector2(0, lift);
        var own = BelowCorners(new(Within(0), Within(1)));
        onScreen = own == center;
        var free = onScreen ? own : FreeNear(own);
        aside = Vector2.Lerp(aside, free - own, OccupiedArea == null ? 1 : Clock.SmoothingFactor(SlideRate));
        OccupiedArea = Around(free);
        Transform.Offset = own + aside;
        rotator.LocalAngles = new(0, 0, onScreen ? 0 : ExtensionMethods.AngleSigned(Vector3.UnitY, new(own + aside - center, 0), Vector3.UnitZ));
        return onScreen;

        float Within(int axis) =>
            center[axis] < offsetDown[axis] ? Math.Max(center[axis], offsetUp[axis]) : Math.Min(center[axis], Screen[axis] - offsetDown[axis]);
    }

    /// <summary>Searches for a free position along the edge, alternating between both directions.</summary>
    Vector2 FreeNear(Vector2 own)
    {
        for (var look = 1; look <= MostLooks; look++)
        {
            var place = look == 1 ? own : AlongEdge(own, look / 2 * (look % 2 == 0 ? LookStep : -LookStep));
            if (Panel.HasRoom(this, Around(place))) return place;
        }
        return own;
    }

    /// <summary>Returns a position moved along the edge.</summary>
    /// <param name="turn">Angle around the middle of the screen, in radians.</param>
    Vector2 AlongEdge(Vector2 place, float turn)
    {
        var middle = Screen / 2;
        var way = Vector2.Transform(place - middle, Matrix3x2.CreateRotation(turn));
        var share = Vector2.Abs(way) / (middle - offsetDown);
        return BelowCorners(middle + way / Math.Max(share.X, share.Y));
    }

    Vector2 BelowCorners(Vector2 place) =>
        Math.Min(place.X, Screen.X - place.X) < corners.X ? place with { Y = Math.Min(place.Y, Screen.Y - corners.Y) } : place;

    Rectangle Around(Vector2 place) => new(place - room / 2, room);
}

/// <summary>Label of a crowd, with the leader's name and rank and the number of people.</summary>
public class ItemContextPlayer : ItemWorldMarker
{
    const float Lift = 64, BeatSize = 0.15f, BeatSeconds = 0.12f;

    public Label nick = null!, count = null!;
    public Image pointsBG = null!, directionalArrow = null!, rankIcon = null!;

    PlayerCrowd? player;
    double grownAt = double.NegativeInfinity;

    public override UIItemType ItemType => UIItemType.ItemContextPlayer;

    /// <summary>Sets up the label. Parameter: the crowd.</summary>
    public override void Initialize(params object?[] parameters)
    {
        player = parameters.Get<PlayerCrowd>(0)!;
        Object.Name = player.Object.Name;
        nick.Text = player.Nick;
        pointsBG.Color = directionalArrow.Color = player.Color;
        rankIcon.Show(player.Rank?.Icon);
        player.OnChange += UpdateCount;
        player.OnChangeCollection += Beat;
        UpdateCount();
    }

    public void UpdateCount() => count.SetText(() => player!.Count.ToFormatNumberSimple());

    protected override void OnBeforeDrawing()
    {
        if (player.IsAlive()) nick.Object.Active = PointAt(player.Root.Position, Lift);
        pointsBG.Transform.LocalScale = Vector3.One * (1 + BeatSize * (float)Math.Max(1 - (Clock.Time - grownAt) / BeatSeconds, 0));
    }

    protected override void OnDestroyed()
    {
        player?.OnChange -= UpdateCount;
        player?.OnChangeCollection -= Beat;
    }

    void Beat() => grownAt = Clock.Time;
}

/// <summary>Points to the pick-up that is nearest to the player's crowd.</summary>
public class ItemNearBonus : ItemWorldMarker
{
    const float SecondsBetweenLooks = 2;

    public Image image = null!;

    /// <summary>Parent of all visible parts.</summary>
    public SceneObject enabler = null!;

    BonusCrowd? currentBonus;

    public override UIItemType ItemType => UIItemType.ItemNearBonus;

    /// <summary>Sets up the marker. Parameter: the player's crowd.</summary>
    public override void Initialize(params object?[] parameters)
    {
        var player = parameters.Get<PlayerCrowd>(0);
        Repeat(SecondsBetweenLooks, () => LookAround(player.AliveOrNull()));
    }

    protected override void OnBeforeDrawing()
    {
        enabler.Active = currentBonus.IsAlive();
        if (currentBonus.IsAlive()) PointAt(currentBonus.Root.Position);
        else OccupiedArea = null;
    }

    void LookAround(PlayerCrowd? player)
    {
        currentBonus = player == null ? null : ActionServices.GameManager?.GetNearBonus(player.Root.Position)?.Object.Get<BonusCrowd>();
        if (currentBonus != null) image.Picture = currentBonus.Sprite;
    }
}
