using System.Globalization;

namespace Vrex;

/// <summary>
/// A ship on its lane. It sails round and round, brings in gold at both ends, and hurries when it is tapped. The gold goes by
/// the time, so waiting for a slower ship costs nothing.
/// </summary>
public class ItemUnitSpawnMergeGames : UIBase, IUIItem
{
    const float TimeBetweenTaps = 1.5f, TapSpeedFactor = 4, SpeedingUp = 6, SlowingDown = 0.75f;
    const float TurnTime = 0.25f;

    /// <summary>So far towards the row behind, it slips in behind that row's waves.</summary>
    const float BackRow = 0.95f;

    /// <summary>The lap in an upright window. On a longer one ships sail a little faster.</summary>
    const float UsualLap = 1650;

    public Image icon = null!;
    public Label level = null!;

    /// <summary>Puts it between the rows of waves.</summary>
    public DrawingLayer layer = null!;

    /// <summary>All that is seen, and smaller further back.</summary>
    public Transform body = null!;

    /// <summary>Towed along on the way to the right.</summary>
    public SceneObject? cargo;

    /// <summary>Units in a second for a ship of speed 1.</summary>
    public float speed = 100;

    /// <summary>Seconds before it sets out.</summary>
    public float delayMovement = 0.15f;

    public int soundGetEarningOnWay = 3, soundAccelerate = -1;
    public int effectGetEarningOnWay = 3, effectGetCargo = 6, effectTrail = 9, effectPutUnitToWay = 2;

    Waypoint[] waypoints = [];
    Circuit circuit = null!;
    Transform effectsRoot = null!;
    Transform? trail;

    /// <summary>The point that it has passed last, and which part of the way to the next one it has come: the window may change its width.</summary>
    int leg;
    float part;

    /// <summary>The picture looks to the left at 1.</summary>
    float facing;

    double lastTap = double.NegativeInfinity;
    float k = 1;
    Routine? hurrying;

    public UIItemType ItemType => UIItemType.ItemUnitSpawn;

    /// <summary>The berth from which it went out.</summary>
    public DataSlot DataSlot { get; private set; } = null!;

    /// <summary>How far round it is, from 0 to 1.</summary>
    public float Lap => (LengthUpTo(leg) + part * LengthOf(leg)) / LapLength;

    float LapLength => LengthUpTo(waypoints.Length);
    bool SailsRight => PlaceOf(leg + 1).X >= PlaceOf(leg).X;

    /// <summary>Takes the berth, the way, whether the ship was out already when the game began, and the parent for effects.</summary>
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
        SetOut();
        if (!parameters.Get<bool>(0)) Show(effectPutUnitToWay);
    }

    public void DestroySelf()
    {
        circuit.Leave(this);
        Object.Destroy();
    }

    /// <summary>A tap fetches the gold that it has earned so far, and makes it hurry for a while, past all others.</summary>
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
        body.LocalScale = new(float.Lerp(circuit.frontSize, circuit.backSize, behind));
        layer.Level = behind > BackRow ? circuit.backLevel : circuit.frontLevel;
        icon.Transform.LocalScale = new(facing, 1, 1);
        if (trail.IsAlive()) trail.LocalScale = icon.Transform.LocalScale;
        cargo?.Active = SailsRight;
    }

    Vector3 PlaceOf(int point) => waypoints[point % waypoints.Length].Transform.LocalPosition;

    /// <summary>Never 0, even in a window without a size.</summary>
    float LengthOf(int stretch) => Math.Max(Vector3.Distance(PlaceOf(stretch), PlaceOf(stretch + 1)), 1);

    float LengthUpTo(int point)
    {
        var length = 0f;
        for (var i = 0; i < point; i++) length += LengthOf(i);
        return length;
    }

    /// <summary>Among the things of the harbour: effects usually lie above all windows.</summary>
    void Show(int effect) => Effects?.Play(effect, Transform.Position, Quaternion.Identity)?.SetParent(effectsRoot);

    IEnumerator<Wait> Hurrying()
    {
        for (; k < TapSpeedFactor; k += SpeedingUp * Clock.Delta) yield return Wait.NextFrame;
        for (; k > 1; k -= SlowingDown * Clock.Delta) yield return Wait.NextFrame;
        k = 1;
    }
}
