using Vrex.UI.CROWD;

namespace Vrex.UI;

/// <summary>
/// Base class of markers that float over a point of the town. If the point is off screen, the marker stays at the screen's edge and
/// points to it. <see cref="PanelContextPlayers"/> places all markers together.
/// </summary>
public abstract class ItemWorldMarker : ItemCrowd
{
    /// <summary>Highest speed of a marker that moves aside for others, in canvas units per second.</summary>
    const float GlideSpeed = 900;

    /// <summary>Shortest distance to the right and upper edges of the screen, in canvas units.</summary>
    public Vector2 offsetDown = new(128);

    /// <summary>Shortest distance to the left and lower edges of the screen, in canvas units.</summary>
    public Vector2 offsetUp = new(128);

    /// <summary>Size of the area that panels cover in each upper corner, in canvas units. Markers stay outside.</summary>
    public Vector2 corners;

    /// <summary>Size of the area that the marker keeps free of other markers at the edge, in canvas units.</summary>
    public Vector2 room = new(176, 116);

    /// <summary>Parent of the arrow. The arrow points down if not rotated.</summary>
    public Transform rotator = null!;

    /// <summary>Position of the target. This and all other positions count from the middle of the screen, in canvas units.</summary>
    Vector2 center;

    /// <summary>Position where the marker overlaps no other. The marker glides there.</summary>
    Vector2 free;

    /// <summary>Target in the last frame.</summary>
    Transform? lastTarget;

    /// <summary>Point of the town that the marker shows. Null while there is none.</summary>
    public abstract Transform? Target { get; }

    /// <summary>Whether the target is on screen. The marker then stays over it.</summary>
    protected bool IsOnScreen { get; private set; }

    /// <summary>Height of the marker above its target, in canvas units.</summary>
    protected virtual float Lift => 0;

    /// <summary>Vector from the lower left corner of the screen to its middle.</summary>
    Vector2 Middle => Transform.Parent!.Size / 2;

    /// <summary>Where the player sees the marker.</summary>
    Vector2 Shown { get => Transform.Offset - Middle; set => Transform.Offset = Middle + value; }

    Rectangle FreeArea => new(free - room / 2, room);

    /// <summary>Finds the position that is nearest to the target. Other markers may be there, too.</summary>
    public void FollowTarget()
    {
        var last = center;
        center = (2 * Target!.Position.From3DToUI(MainCamera) - Vector2.One) * Middle + new Vector2(0, Lift);
        free = WithinEdge(Vector2.Clamp(center, offsetUp - Middle, Middle - offsetDown));
        IsOnScreen = free == center;
        if (Target != lastTarget) Shown = free;
        else if (IsOnScreen) Shown += center - last;
    }

    /// <summary>If two markers would overlap, moves the free positions of both apart.</summary>
    public void PushApart(ItemWorldMarker other)
    {
        var way = WayOutOf(other.FreeArea, other.Shown) / 2;
        MoveAlongEdge(way);
        other.MoveAlongEdge(-way);
    }

    /// <summary>Moves the free position out of an area of the screen.</summary>
    public void PushOutOf(Rectangle area) => MoveAlongEdge(WayOutOf(area, area.Center));

    /// <summary>Moves the marker towards its free position, and turns the arrow to the target. If the target is new, the marker is there at once.</summary>
    public void Glide()
    {
        var (way, step) = (free - Shown, GlideSpeed * Clock.Delta);
        Shown = Target != lastTarget || way.Length() <= step ? free : WithinEdge(Shown + Vector2.Normalize(way) * step);
        rotator.LocalAngles = new(0, 0, IsOnScreen ? 0 : ExtensionMethods.AngleSigned(Vector3.UnitY, new(Shown - center, 0), Vector3.UnitZ));
        lastTarget = Target;
    }

    /// <summary>
    /// Returns how far the free position must move along the edge to leave an area. Positive is counterclockwise. The marker leaves on the
    /// side where the player sees it now. Otherwise two markers would swap places again and again.
    /// </summary>
    /// <param name="middle">Position that decides on which side of the area the marker is.</param>
    float WayOutOf(Rectangle area, Vector2 middle)
    {
        var overlap = area.Overlap(FreeArea);
        var isClockwise = middle.X * Shown.Y < middle.Y * Shown.X;
        return Math.Min(overlap.Width, overlap.Height) * (isClockwise ? -1 : 1);
    }

    /// <summary>Moves the free position along the edge. If the target is on screen, the position stays over it.</summary>
    /// <param name="way">Canvas units, counterclockwise.</param>
    void MoveAlongEdge(float way)
    {
        if (IsOnScreen || way == 0) return;
        var turned = Vector2.Transform(free, Matrix3x2.CreateRotation(way / free.Length()));
        free = turned * ScaleToEdge(turned);
    }

    /// <summary>Returns a position unchanged if it is within the edge, otherwise the point of the edge in the same direction.</summary>
    Vector2 WithinEdge(Vector2 position) => position * Math.Min(ScaleToEdge(position), 1);

    /// <summary>Returns the factor that moves a position to the edge. The edge runs below the panels in the upper corners, and between them.</summary>
    float ScaleToEdge(Vector2 position)
    {
        var (border, panels) = (Middle - offsetDown, Middle - corners);
        var (x, y) = (Math.Max(Math.Abs(position.X), 1), Math.Max(Math.Abs(position.Y), 1));
        var scale = Math.Min(border.X / x, border.Y / y);
        return position.Y > 0 ? Math.Min(scale, Math.Max(panels.X / x, panels.Y / y)) : scale;
    }
}

/// <summary>Label of a crowd, with the leader's name and rank and the number of people.</summary>
public class ItemContextPlayer : ItemWorldMarker
{
    const float BeatSize = 0.15f, BeatSeconds = 0.12f;

    public Label nick = null!, count = null!;
    public Image pointsBG = null!, directionalArrow = null!, rankIcon = null!;

    PlayerCrowd? player;
    double grownAt = double.NegativeInfinity;

    public override UIItemType ItemType => UIItemType.ItemContextPlayer;
    public override Transform? Target => player.AliveOrNull()?.Root;
    protected override float Lift => 64;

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
        nick.Object.Active = IsOnScreen;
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
    public override Transform? Target => currentBonus.AliveOrNull()?.Root;

    /// <summary>Sets up the marker. Parameter: the player's crowd.</summary>
    public override void Initialize(params object?[] parameters)
    {
        var player = parameters.Get<PlayerCrowd>(0);
        Repeat(SecondsBetweenLooks, () => LookAround(player.AliveOrNull()));
    }

    protected override void OnBeforeDrawing() => enabler.Active = Target != null;

    void LookAround(PlayerCrowd? player)
    {
        currentBonus = player == null ? null : ActionServices.GameManager?.GetNearBonus(player.Root.Position)?.Object.Get<BonusCrowd>();
        if (currentBonus != null) image.Picture = currentBonus.Sprite;
    }
}
