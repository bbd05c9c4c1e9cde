using System.Runtime.CompilerServices;

namespace Vrex.BOTS;

/// <summary>
/// The brain of a bot that fights: a soldier's, a vehicle's, or that of a turret, which has no controller. It decides
/// twelve times a second where to go, and in between keeps its aim and its finger on the trigger.
/// </summary>
public class CombatAI : SenderBehaviour, IAI
{
    /// <summary>Degrees a second.</summary>
    const float TurretTurn = 200;

    /// <summary>From 0 to 1: how soon it reacts and how often it hits.</summary>
    public float skill = 0.5f;

    /// <summary>A gun that it turns towards its enemy, all round. A turret without one turns as a whole.</summary>
    public Transform? head;

    readonly AITicker pulse = new();
    readonly AimingMessage aiming = new();
    BotPerception botPerception = null!;
    BotWeaponControl botWeaponControl = null!;
    Tactics? tactics;
    IHitPointsSystem? health;
    INetPlayer? player;

    public bool Main { get; set; } = true;

    /// <summary>It seeks the fight even if it will not come back.</summary>
    public bool Reckless { get; set; }
    public List<Vector3>? Path { get; set; }
    public int Team => player?.TeamID ?? health?.Team ?? botWeaponControl?.Weapon?.Team ?? 0;

    /// <summary>Whom it sees and has had time to notice.</summary>
    public EnemyTarget? Enemy => botPerception?.Enemy;

    /// <summary>Nothing for a turret.</summary>
    public CombatState? State => tactics?.State;

    internal IUnitController? Controller { get; private set; }

    /// <summary>What has a rate of turning can't step aside, and has to drive to point its gun.</summary>
    internal bool IsVehicle { get; private set; }

    /// <summary>The share of its hit points that it has left.</summary>
    internal float Health => health?.HitPoints.Percent ?? 1;

    /// <summary>Who has only one life lies low, and runs when he is hurt.</summary>
    internal bool IsWary => !Reckless && health is HitPointsSystem { CanRespawn: false };

    bool IsAlive => health is not { IsDead: true };

    public void Tick()
    {
        if (!IsOn || botPerception == null) return;
        if (!IsAlive)
        {
            Rest();
            return;
        }
        botPerception.Look();
        botWeaponControl.Think(botPerception.Enemy);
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
        botPerception = new(this);
        botWeaponControl = new(this);
        if (Controller == null) return;
        Controller.AI = this;
        var settings = Controller.SettingsContainer.GetSettings();
        IsVehicle = settings.Contains(SettingName.AngularSpeed) || settings.Contains(SettingName.Turn);
        tactics = new(this, botPerception, botWeaponControl);
    }

    protected override void OnFrame()
    {
        if (Controller == null) pulse.Update(this);
        if (!IsAlive || botPerception.Enemy is not { IsLiving: true } enemyTarget) return;
        Face(enemyTarget.Chest);
        botWeaponControl.Attack(enemyTarget);
    }

    protected override void OnDisabled() => Rest();
    protected override void OnDestroyed() => botWeaponControl?.Dispose();

    void Face(Vector3 point)
    {
        if (head != null || Controller == null) Turn(head ?? Transform, point);
        else if (!IsVehicle) Controller.Reaction(Message.Aiming, aiming.Of(Transform.Position, point));
    }

    static void Turn(Transform part, Vector3 point)
    {
        var left = PlanarMath.AngleBetween(part.Forward, point - part.Position);
        var step = TurretTurn * Clock.Delta;
        part.Rotation = EulerAngles.ToRotation(new(0, Math.Clamp(left, -step, step), 0)) * part.Rotation;
    }

    /// <summary>It comes back knowing nothing.</summary>
    void Rest()
    {
        botPerception?.Forget();
        botWeaponControl?.ReleaseTrigger();
        tactics?.Halt();
    }

    /// <summary>The elements of <see cref="Message.Aiming"/>, filled anew for each frame so that there is no garbage.</summary>
    sealed class AimingMessage
    {
        readonly object[] elements = [new Ray(), new Vector3()];

        public object[] Of(Vector3 from, Vector3 point)
        {
            Unsafe.Unbox<Ray>(elements[0]) = new(from, PlanarMath.Direction(point - from));
            Unsafe.Unbox<Vector3>(elements[1]) = point;
            return elements;
        }
    }
}
