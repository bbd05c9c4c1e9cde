using System.Globalization;

namespace Vrex;

/// <summary>A ship on its lane. It sails from end to end, brings in gold at both, and hurries when it is tapped.</summary>
public class ItemUnitSpawnMergeGames : UIBase, IUIItem
{
    const float TimeBetweenTaps = 1.5f, Hurry = 4, SpeedingUp = 6, SlowingDown = 0.75f;

    public Image icon = null!;
    public Label level = null!;

    /// <summary>Towed along on the way to the right.</summary>
    public SceneObject? cargo;

    /// <summary>Units in a second for a ship of speed 1.</summary>
    public float speed = 100;

    /// <summary>Seconds before it sets out.</summary>
    public float delayMovement = 0.15f;

    public int soundGetEarningOnWay = 3, soundAccelerate = -1;
    public int effectGetEarningOnWay = 3, effectGetCargo = 6, effectTrail = 9, effectPutUnitToWay = 2;

    Waypoint[] waypoints = [];
    Waypoint target = null!;
    Transform effectsRoot = null!;
    Transform? trail;
    double lastTap = double.NegativeInfinity;
    float k = 1;
    Routine? hurrying;

    public UIItemType ItemType => UIItemType.ItemUnitSpawn;

    /// <summary>The berth from which it went out.</summary>
    public DataSlot DataSlot { get; private set; } = null!;

    float Reach => icon.Transform.Size.X / 2;

    /// <summary>Takes the berth, the way, whether the ship was out already when the game began, and the parent for effects.</summary>
    public void Initialize(params object?[] parameters)
    {
        DataSlot = parameters.Get<DataSlot>(0)!;
        waypoints = parameters.Get<Way>(0)!.Waypoints;
        effectsRoot = parameters.Get<Transform>(0)!;
        var wasOut = parameters.Get<bool>(0);

        Object.Name = $"ItemUnitMergeGames [{DataSlot.UnitId}_{DataSlot.Id}]";
        if (DataSlot.DataUnit?.Reference is { } unit)
        {
            level.Text = unit.Level.ToString(CultureInfo.InvariantCulture);
            if (Resources.Load<Picture>(unit.IconAction) is { } picture) icon.Picture = picture;
        }
        trail = Effects?.Play(effectTrail, Transform.Position, Quaternion.Identity);
        trail?.SetParentEmpty(Transform);

        Transform.LocalPosition = waypoints[0].Transform.LocalPosition + new Vector3(Reach, 0, 0);
        Target(waypoints[1]);
        if (wasOut) GoAhead(Dice.Source.NextSingle());
        else Show(effectPutUnitToWay);
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>A tap makes it hurry for a while.</summary>
    public void OnAccelerate()
    {
        if (Clock.Time - lastTap < TimeBetweenTaps) return;
        lastTap = Clock.Time;
        hurrying?.Stop();
        Sounds?.Play(soundAccelerate);
        Transform.TweenScale(() => hurrying = StartRoutine(Hurrying()));
    }

    protected override void OnFrame()
    {
        delayMovement -= Clock.Delta;
        if (delayMovement > 0 || DataSlot.DataUnit is not { } unit) return;
        var (place, goal) = (Transform.LocalPosition, target.Transform.LocalPosition);
        var left = Vector3.Distance(place, goal);
        var step = Math.Min(left, unit.CurrentSpeed * speed * k * Clock.Delta);
        if (step > 0) Transform.LocalPosition = place + (goal - place) * (step / left);
        if (left - step < Reach) Arrive();
    }

    void Arrive()
    {
        if (target.type is WaypointType.Start or WaypointType.Finish)
        {
            DataSlot.Earning();
            Sounds?.Play(soundGetEarningOnWay);
            Show(effectGetEarningOnWay);
            ExtensionsBase.Reaction(StaticType.UI, Message.Earnings);
        }
        Target(waypoints[(target.index + 1) % waypoints.Length]);
    }

    /// <summary>Turns to the next point. The picture looks to the left.</summary>
    void Target(Waypoint next)
    {
        target = next;
        var isRight = next.Transform.LocalPosition.X >= Transform.LocalPosition.X;
        var facing = new Vector3(isRight ? -1 : 1, 1, 1);
        icon.Transform.LocalScale = facing;
        if (trail.IsAlive()) trail.LocalScale = facing;
        if (cargo == null || cargo.Active == isRight) return;
        cargo.Active = isRight;
        if (isRight) Show(effectGetCargo);
    }

    /// <summary>Ships that were out before are spread over their lanes, so that they don't all sail side by side.</summary>
    void GoAhead(float part) => Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, target.Transform.LocalPosition, part);

    /// <summary>Among the things of the harbour: effects usually lie above all windows.</summary>
    void Show(int effect) => Effects?.Play(effect, Transform.Position, Quaternion.Identity)?.SetParent(effectsRoot);

    IEnumerator<Wait> Hurrying()
    {
        for (; k < Hurry; k += SpeedingUp * Clock.Delta) yield return Wait.NextFrame;
        for (; k > 1; k -= SlowingDown * Clock.Delta) yield return Wait.NextFrame;
        k = 1;
    }
}
