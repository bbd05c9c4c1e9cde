using System.Runtime.CompilerServices;

namespace Vrex.BOTS;

/// <summary>
/// The brain of a bot that fights: a soldier's, a vehicle's, or that of a turret, which has no controller. It decides
/// twelve times a second where to go, and in between keeps its aim and its finger on the trigger.
/// </summary>
public class Fighter : SenderBehaviour, IAI
{
    /// <summary>Degrees a second.</summary>
    const float TurretTurn = 200;

    /// <summary>From 0 to 1: how soon it reacts and how often it hits.</summary>
    public float skill = 0.5f;

    /// <summary>A gun that it turns towards its enemy, all round. A turret without one turns as a whole.</summary>
    public Transform? head;

    readonly BrainPulse pulse = new();
    readonly AimingMessage aiming = new();
    Lookout lookout = null!;
    Gunner gunner = null!;
    Tactics? tactics;
    IHitPointsSystem? health;
    INetPlayer? player;

    public bool Main { get; set; } = true;

    /// <summary>It seeks the fight even if it will not come back.</summary>
    public bool Reckless { get; set; }
    public List<Vector3>? Path { get; set; }
    public int Team => player?.TeamID ?? health?.Team ?? gunner?.Weapon?.Team ?? 0;

    /// <summary>Whom it sees and has had time to notice.</summary>
    public Foe? Foe => lookout?.Foe;

    /// <summary>Nothing for a turret.</summary>
    public Plan? Plan => tactics?.Plan;

    internal IUnitController? Controller { get; private set; }

    /// <summary>What has a rate of turning can't step aside, and has to drive to point its gun.</summary>
    internal bool Drives { get; private set; }

    /// <summary>The share of its hit points that it has left.</summary>
    internal float Health => health?.HitPoints.Percent ?? 1;

    /// <summary>Who has only one life lies low, and runs when he is hurt.</summary>
    internal bool IsWary => !Reckless && health is HitPointsSystem { Returns: false };

    bool IsAlive => health is not { IsDead: true };

    public void Tick()
    {
        if (!IsOn || lookout == null) return;
        if (!IsAlive)
        {
            Rest();
            return;
        }
        lookout.Look();
        gunner.Think(lookout.Foe);
        tactics?.Think();
    }

    void IAI.OnCreated() { }
    void IAI.OnFirstFrame() { }
    void IAI.OnDestroyed() { }

    protected override void OnCreated() => Get<IUnitController>()?.AI = this;

    protected override void OnFirstFrame()
    {
        Controller = Get<IUnitController>();
        health = Get<IHitPointsSystem>();
        player = Get<INetPlayer>();
        lookout = new(this);
        gunner = new(this);
        if (Controller == null) return;
        Controller.AI = this;
        var settings = Controller.SettingsContainer.GetSettings();
        Drives = settings.Contains(SettingName.AngularSpeed) || settings.Contains(SettingName.Turn);
        tactics = new(this, lookout, gunner);
    }

    protected override void OnFrame()
    {
        if (Controller == null) pulse.Drive(this);
        if (!IsAlive || lookout.Foe is not { IsLiving: true } foe) return;
        Face(foe.Chest);
        gunner.Attack(foe);
    }

    protected override void OnDisabled() => Rest();
    protected override void OnDestroyed() => gunner?.Dispose();

    void Face(Vector3 point)
    {
        if (head != null || Controller == null) Turn(head ?? Transform, point);
        else if (!Drives) Controller.Reaction(Message.Aiming, aiming.Of(Transform.Position, point));
    }

    static void Turn(Transform part, Vector3 point)
    {
        var left = Flat.AngleBetween(part.Forward, point - part.Position);
        var step = TurretTurn * Clock.Delta;
        part.Rotation = Angles.ToRotation(new(0, Math.Clamp(left, -step, step), 0)) * part.Rotation;
    }

    /// <summary>It comes back knowing nothing.</summary>
    void Rest()
    {
        lookout?.Forget();
        gunner?.LetGo();
        tactics?.Halt();
    }

    /// <summary>The elements of <see cref="Message.Aiming"/>, filled anew for each frame so that there is no garbage.</summary>
    sealed class AimingMessage
    {
        readonly object[] elements = [new Ray(), new Vector3()];

        public object[] Of(Vector3 from, Vector3 point)
        {
            Unsafe.Unbox<Ray>(elements[0]) = new(from, Flat.Direction(point - from));
            Unsafe.Unbox<Vector3>(elements[1]) = point;
            return elements;
        }
    }
}
