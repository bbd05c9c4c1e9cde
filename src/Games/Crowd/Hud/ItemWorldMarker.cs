using Vrex.UI.CROWD;

namespace Vrex.UI;

/// <summary>
/// Base class of markers that float over a point of the town. If the point is off screen, the marker stays at the screen's edge and
/// points to it. <see cref="PanelContextPlayers"/> places all markers together.
/// </summary>
public abstract class ItemWorldMarker : ItemCrowd
{
    /// <summary>Highest speed of a marker along the edge, in canvas units per second.</summary>
    const float GlideSpeed = 900;

    /// <summary>Factor that moves the position of a target behind the camera far outside the screen.</summary>
    const float FarAway = 1000;

    /// <summary>Shortest distance to the right and upper edges of the screen, in canvas units.</summary>
    public Vector2 offsetDown = new(128);

    /// <summary>Shortest distance to the left and lower edges of the screen, in canvas units.</summary>
    public Vector2 offsetUp = new(128);

    /// <summary>Size of the area that panels cover in each upper corner, in canvas units. Markers stay outside of it.</summary>
    public Vector2 corners;

    /// <summary>Size of the area that the marker keeps free of other markers at the edge, in canvas units.</summary>
    public Vector2 room = new(176, 116);

    /// <summary>Parent of the arrow. The arrow points down if not rotated.</summary>
    public Transform rotator = null!;

    /// <summary>Where the marker would be over its target, even if that is far outside the screen. All positions are canvas units from the middle of the screen.</summary>
    Vector2 targetPosition;

    /// <summary>Where the marker overlaps no other. It glides there.</summary>
    Vector2 freePosition;

    /// <summary>Target and middle of the screen in the last frame.</summary>
    (Transform? Target, Vector2 Middle) lastView;

    /// <summary>Point of the town that the marker shows. Null while there is none.</summary>
    public abstract Transform? Target { get; }

    /// <summary>Whether the target is on screen. The marker then stays over it.</summary>
    protected bool IsOnScreen { get; private set; }

    /// <summary>Height of the marker above its target, in canvas units.</summary>
    protected virtual float Lift => 0;

    /// <summary>Vector from the lower left corner of the screen to its middle.</summary>
    Vector2 Middle => Transform.Parent!.Size / 2;

    /// <summary>Whether the marker jumps to its place instead of gliding there. It has a new target, or the window another shape.</summary>
    bool JumpsToPlace => (Target, Middle) != lastView;

    /// <summary>Where the player sees the marker.</summary>
    Vector2 Position { get => Transform.Offset - Middle; set => Transform.Offset = Middle + value; }

    Rectangle FreeArea => new(freePosition - room / 2, room);

    /// <summary>Sets the free position as near to the target as possible, even if other markers are there.</summary>
    public void FollowTarget()
    {
        var (last, wasOnScreen) = (targetPosition, IsOnScreen);
        var seen = MainCamera?.Camera?.ToViewport(Target!.Position) ?? Vector3.Zero;
        // A point behind the camera is projected to the opposite side.
        targetPosition = (2 * seen.AsVector2() - Vector2.One) * Middle * (seen.Z < 0 ? -FarAway : 1) + new Vector2(0, Lift);
        freePosition = WithinEdge(targetPosition);
        IsOnScreen = freePosition == targetPosition;
        if (JumpsToPlace) Position = freePosition;
        else if (IsOnScreen && wasOnScreen) Position += targetPosition - last;
    }

    /// <summary>Moves the free positions of two markers apart if they overlap. Returns whether any has moved.</summary>
    public bool PushApart(ItemWorldMarker other)
    {
        var distance = DistanceOutOf(other.FreeArea, other.Position) / 2;
        return MoveAlongEdge(distance) | other.MoveAlongEdge(-distance);
    }

    /// <summary>Moves the free position out of an area of the screen. Returns whether it has moved.</summary>
    public bool PushOutOf(Rectangle area) => MoveAlongEdge(DistanceOutOf(area, area.Center));

    /// <summary>Moves the marker towards its free position, and turns the arrow to the target.</summary>
    public void Glide()
    {
        var (way, step) = (freePosition - Position, GlideSpeed * Clock.Delta);
        Position = JumpsToPlace || way.Length() <= step ? freePosition : WithinEdge(Position + Vector2.Normalize(way) * step);
        var fromTarget = Position - targetPosition + new Vector2(0, Lift);
        rotator.LocalAngles = new(0, 0, IsOnScreen ? 0 : ExtensionMethods.AngleSigned(Vector3.UnitY, new(fromTarget, 0), Vector3.UnitZ));
        lastView = (Target, Middle);
    }

    /// <summary>
    /// Returns how far the free position must move along the edge to leave an area. Positive is counterclockwise. The marker leaves to the
    /// side where the player sees it now. Otherwise, two markers would swap places again and again.
    /// </summary>
    /// <param name="center">Where the player sees the middle of what is in the area.</param>
    float DistanceOutOf(Rectangle area, Vector2 center)
    {
        var overlap = area.Overlap(FreeArea);
        var isClockwise = center.X * Position.Y < center.Y * Position.X;
        return Math.Min(overlap.Width, overlap.Height) * (isClockwise ? -1 : 1);
    }

    /// <summary>Moves the free position along the edge, unless the target is on screen. Returns whether it has moved.</summary>
    /// <param name="distance">Canvas units. Positive is counterclockwise. Below 1, the marker stays.</param>
    bool MoveAlongEdge(float distance)
    {
        if (IsOnScreen || Math.Abs(distance) < 1) return false;
        var turned = Vector2.Transform(freePosition, Matrix3x2.CreateRotation(distance / freePosition.Length()));
        freePosition = turned * ScaleToEdge(turned);
        return true;
    }

    /// <summary>Returns a position unchanged if it is within the edge, otherwise the point of the edge in the same direction.</summary>
    Vector2 WithinEdge(Vector2 position) => position * Math.Min(ScaleToEdge(position), 1);

    /// <summary>
    /// Returns the factor by which a position must be multiplied to be at the edge. The edge runs around the panels in the upper corners.
    /// </summary>
    float ScaleToEdge(Vector2 position)
    {
        var border = Middle - new Vector2((position.X < 0 ? offsetUp : offsetDown).X, (position.Y < 0 ? offsetUp : offsetDown).Y);
        var panels = Middle - corners;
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
