using System.Runtime.CompilerServices;

namespace Vrex.BOTS;

/// <summary>
/// AI of a bot that fights: a soldier, a vehicle, or a turret without a controller. It decides twelve times per second
/// where to go, and aims and fires in every frame.
/// </summary>
public class CombatAI : SenderBehaviour, IAI
{
    /// <summary>Degrees per second that a gun or turret turns.</summary>
    const float TurretTurn = 200;

    /// <summary>Skill of the bot from 0 to 1: how soon it reacts and how often it hits.</summary>
    public float skill = 0.5f;

    /// <summary>Gun that the bot turns towards its enemy. A turret without one turns as a whole.</summary>
    public Transform? head;

    readonly AITicker pulse = new();
    readonly AimingMessage aiming = new();

    // These parts exist from the first frame on, since a unit may get its weapons after this component.
    BotPerception? botPerception;
    BotWeaponControl? botWeaponControl;
    Tactics? tactics;

    IHitPointsSystem? health;
    INetPlayer? player;

    public bool Main { get; set; } = true;

    /// <summary>Whether the bot seeks the fight even if it can't respawn.</summary>
    public bool Reckless { get; set; }
    public List<Vector3>? Path { get; set; }
    public int Team => player?.TeamID ?? health?.Team ?? botWeaponControl?.Weapon?.Team ?? 0;

    /// <summary>The enemy that the bot sees and has noticed; null if there is none.</summary>
    public EnemyTarget? Enemy => botPerception?.Enemy;

    /// <summary>What the bot is doing; null for a turret.</summary>
    public CombatState? State => tactics?.State;

    internal IUnitController? Controller { get; private set; }

    /// <summary>Whether the unit can't step aside, and has to drive to point its gun. Any unit with a setting for its turning speed is a vehicle.</summary>
    internal bool IsVehicle { get; private set; }

    /// <summary>Share of the hit points that is left, 0 to 1.</summary>
    internal float Health => health?.HitPoints.Percent ?? 1;

    /// <summary>Whether the bot keeps out of fights and flees when it is hurt, since it can't respawn.</summary>
    internal bool IsWary => !Reckless && health is HitPointsSystem { CanRespawn: false };

    bool IsAlive => health is not { IsDead: true };

    public void Tick()
    {
        if (!IsOn) return;
        if (!IsAlive)
        {
            Rest();
            return;
        }
        botPerception?.Look();
        botWeaponControl?.Think(Enemy);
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
        if (!IsAlive || Enemy is not { IsLiving: true } enemyTarget) return;
        Face(enemyTarget.Chest);
        botWeaponControl?.Attack(enemyTarget);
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

    /// <summary>Stops moving and firing, and forgets all enemies.</summary>
    void Rest()
    {
        botPerception?.Forget();
        botWeaponControl?.ReleaseTrigger();
        tactics?.Halt();
    }

    /// <summary>Parameters of <see cref="Message.Aiming"/>. They are reused in each frame, so that they leave no garbage.</summary>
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
