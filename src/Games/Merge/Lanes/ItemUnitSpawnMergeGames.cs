using System.Globalization;

namespace Vrex;

/// <summary>
/// A ship at sea. It sails round its lane, delivers gold at both ends, and speeds up when it is clicked. The gold depends on time, not on
/// laps, so a ship held up by a slower one loses nothing.
/// </summary>
public class ItemUnitSpawnMergeGames : UIBase, IUIItem
{
    /// <summary>Seconds after a click in which further clicks are ignored.</summary>
    const float TimeBetweenTaps = 1.5f;

    /// <summary>Highest speed factor after a click.</summary>
    const float TapSpeedFactor = 4;

    /// <summary>Growth of the speed factor after a click, per second.</summary>
    const float SpeedingUp = 6;

    /// <summary>Decrease of the speed factor back to 1, per second.</summary>
    const float SlowingDown = 0.75f;

    /// <summary>Seconds that a ship takes to turn round.</summary>
    const float TurnTime = 0.25f;

    /// <summary>Share of the way to the back row from which a ship is drawn behind that row's waves.</summary>
    const float BackRow = 0.95f;

    /// <summary>Length of a lap in an upright window, in layout units. On longer laps, ships sail a little faster.</summary>
    const float UsualLap = 1650;

    public Image icon = null!;
    public Label level = null!;

    /// <summary>Badge with the level. It stays above the stern, so that it never covers the ship's face.</summary>
    public Transform badge = null!;

    /// <summary>Moves the ship between the rows of waves.</summary>
    public DrawingLayer layer = null!;

    /// <summary>Holds all visible parts. It shrinks towards the back row.</summary>
    public Transform body = null!;

    /// <summary>Barge that the ship tows while it sails to the right.</summary>
    public SceneObject? cargo;

    /// <summary>Layout units per second of a ship with speed 1.</summary>
    public float speed = 100;

    /// <summary>Seconds before the ship sets out.</summary>
    public float delayMovement = 0.15f;

    /// <summary>Ids of the sounds when the ship delivers gold, and when a tap speeds it up.</summary>
    public int soundGetEarningOnWay = 3, soundAccelerate = -1;

    /// <summary>Id of the effect when the ship delivers gold.</summary>
    public int effectGetEarningOnWay = 3;

    /// <summary>Id of the effect when the ship takes cargo on board.</summary>
    public int effectGetCargo = 6;

    /// <summary>Id of the effect behind the ship while it sails.</summary>
    public int effectTrail = 9;

    /// <summary>Id of the effect when the ship sets out.</summary>
    public int effectPutUnitToWay = 2;

    Waypoint[] waypoints = [];
    Circuit circuit = null!;
    Transform effectsRoot = null!;
    Transform? trail;

    /// <summary>Index of the last waypoint passed.</summary>
    int leg;

    /// <summary>Share of the way to the next waypoint, 0 to 1. Unlike a distance, it stays valid when the window changes its width.</summary>
    float part;

    /// <summary>Horizontal scale of the ship's picture, from -1 (facing right) to 1 (facing left).</summary>
    float facing;

    /// <summary>Distance of the badge from the middle of the ship.</summary>
    float badgeDistance;

    double lastTap = double.NegativeInfinity;
    float k = 1;
    Routine? hurrying;

    public UIItemType ItemType => UIItemType.ItemUnitSpawn;

    /// <summary>The berth to which the ship belongs.</summary>
    public DataSlot DataSlot { get; private set; } = null!;

    /// <summary>Progress of the current lap, from 0 to 1.</summary>
    public float Lap => (LengthUpTo(leg) + part * LengthOf(leg)) / LapLength;

    float LapLength => LengthUpTo(waypoints.Length);
    bool SailsRight => PlaceOf(leg + 1).X >= PlaceOf(leg).X;

    /// <summary>
    /// Sets up the ship. Parameters: its <see cref="DataSlot"/>, the <see cref="Way"/> of its lane, whether it was at sea when the game
    /// started, and the parent for effects.
    /// </summary>
    public void Initialize(params object?[] parameters)
    {
        DataSlot = parameters.Get<DataSlot>(0)!;
        waypoints = parameters.Get<Way>(0)!.Waypoints;
        effectsRoot = parameters.Get<Transform>(0)!;
        Object.Name = $"ItemUnitMergeGames [{DataSlot.UnitId}_{DataSlot.Id}]";
        if (DataSlot.DataUnit?.Reference is { } unit)
        {
            level.Text = unit.Level.ToString(CultureInfo.InvariantCulture);
            if (Resources.Load<Picture>(unit.IconAction) is { } picture) icon.Picture = picture;
        }
        trail = Effects?.Play(effectTrail, Transform.Position, Quaternion.Identity);
        trail?.SetParentEmpty(body);
        badgeDistance = badge.Offset.X;
        SetOut();
        if (!parameters.Get<bool>(0)) Show(effectPutUnitToWay);
    }

    public void DestroySelf()
    {
        circuit.Leave(this);
        Object.Destroy();
    }

    /// <summary>Collects the gold earned so far and lets the ship speed past the others for a while. Called on a click.</summary>
    public void OnAccelerate()
    {
        if (Clock.Time - lastTap < TimeBetweenTaps) return;
        lastTap = Clock.Time;
        hurrying?.Stop();
        Sounds?.Play(soundAccelerate);
        Deliver(SailsRight ? WaypointType.Finish : WaypointType.Start);
        Transform.TweenScale(() => hurrying = StartRoutine(Hurrying()));
    }

    protected override void OnFrame()
    {
        delayMovement -= Clock.Delta;
        if (delayMovement > 0 || DataSlot.DataUnit is not { } unit) return;
        var lap = LapLength;
        var pace = (k > 1 ? k : circuit.SpeedFactorOf(this, lap)) * MathF.Sqrt(lap / UsualLap);
        Advance(Math.Min(unit.CurrentSpeed * speed * pace * Clock.Delta, lap / 4), delivers: true);
        var turn = 2 * Clock.Delta / TurnTime;
        facing = Math.Clamp(facing + (SailsRight ? -turn : turn), -1, 1);
        Place();
    }

    void SetOut()
    {
        circuit = Object.GetAbove<Circuit>()!;
        Advance(circuit.Join(this) * LapLength, delivers: false);
        facing = SailsRight ? -1 : 1;
        Place();
    }

    void Advance(float way, bool delivers)
    {
        for (way += part * LengthOf(leg); way >= LengthOf(leg);)
        {
            way -= LengthOf(leg);
            leg = (leg + 1) % waypoints.Length;
            if (delivers && waypoints[leg].Type is WaypointType.Start or WaypointType.Finish) Deliver(waypoints[leg].Type);
        }
        part = way / LengthOf(leg);
    }

    void Deliver(WaypointType end)
    {
        (end == WaypointType.Start ? circuit.atSea : circuit.atHarbour).Show(DataSlot.Earning());
        Sounds?.Play(soundGetEarningOnWay);
        Show(effectGetEarningOnWay);
        if (end == WaypointType.Start && cargo != null) Show(effectGetCargo);
        SendToUI(Message.Earnings);
    }

    void Place()
    {
        Transform.LocalPosition = Vector3.Lerp(PlaceOf(leg), PlaceOf(leg + 1), part);
        var behind = 0.5f + Transform.LocalPosition.Y / circuit.Transform.Size.Y;
        body.LocalScale = new(float.Lerp(circuit.frontSize, circuit.backSize, behind) * circuit.ShipScale(LapLength));
        layer.Level = behind > BackRow ? circuit.backLevel : circuit.frontLevel;
        icon.Transform.LocalScale = new(facing, 1, 1);
        badge.Offset = badge.Offset with { X = badgeDistance * facing };
        if (trail.IsAlive()) trail.LocalScale = icon.Transform.LocalScale;
        cargo?.Active = SailsRight;
    }

    Vector3 PlaceOf(int point) => waypoints[point % waypoints.Length].Transform.LocalPosition;

    /// <summary>Returns the distance between two neighbouring waypoints. At least 1, even in a window without a size.</summary>
    float LengthOf(int stretch) => Math.Max(Vector3.Distance(PlaceOf(stretch), PlaceOf(stretch + 1)), 1);

    float LengthUpTo(int point)
    {
        var length = 0f;
        for (var i = 0; i < point; i++) length += LengthOf(i);
        return length;
    }

    /// <summary>Plays an effect at the ship, as a child of the harbour. Otherwise it would be drawn above all windows.</summary>
    void Show(int effect) => Effects?.Play(effect, Transform.Position, Quaternion.Identity)?.SetParent(effectsRoot);

    IEnumerator<Wait> Hurrying()
    {
        for (; k < TapSpeedFactor; k += SpeedingUp * Clock.Delta) yield return Wait.NextFrame;
        for (; k > 1; k -= SlowingDown * Clock.Delta) yield return Wait.NextFrame;
        k = 1;
    }
}
