namespace Vrex;

/// <summary>
/// Controller of a ship. It pushes the ship forward while the stick is held, and turns it towards the stick once it moves.
/// Only drag stops the ship.
/// </summary>
public class ShipController : SenderBehaviour, IUnitController
{
    /// <summary>Metres per second below which the ship can't turn.</summary>
    const float SteerageWay = 2;

    /// <summary>Seconds of pushing without reaching <see cref="SteerageWay"/>, after which the ship counts as aground and can turn anyway.</summary>
    const float Aground = 0.4f;

    public bool isMine;

    /// <summary>Whether the player's stick is relative to the main camera. Needed if the camera turns.</summary>
    public bool steersByView;
    public SettingsContainer? settingsContainer;

    readonly AITicker pulse = new();
    Vector3 axis;
    Body? rigidbody;
    float heldUp;

    public float Speed { get; set; }
    public IAI? AI { get; set; }
    public int Team { get; set; }
    public IWeaponSwitcher? WeaponSwitcher { get; set; }
    public string Name => Object.Name;
    public ISettingsContainer SettingsContainer => settingsContainer ??= Object.GetOrAdd<SettingsContainer>();

    public bool IsMine
    {
        get => isMine;
        set
        {
            isMine = value;
            if (value) ActionServices.GameManager?.SetCurrent(this);
        }
    }

    Quaternion Course => EulerAngles.ToRotation(new(0, steersByView && IsMine ? MainCamera?.Camera?.Transform.WorldAngles.Y ?? 0 : 0, 0)) * EulerAngles.LookRotation(axis);

    /// <summary>Sets the direction in which a bot's ship goes. The player's ship ignores it, since it follows the input.</summary>
    public void SetAxis(float x, float z)
    {
        if (!IsMine) axis = new(x, 0, z);
    }

    /// <summary>Does nothing. Subscribe to the ship's gun itself instead.</summary>
    public void AddSubscriberToWeapons(ISubscriber subscriber) { }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Axis) axis = new(parameters.GetAxis(Axis.Horizontal) ?? axis.X, 0, parameters.GetAxis(Axis.Vertical) ?? axis.Z);
    }

    protected override void OnFirstFrame()
    {
        rigidbody = Get<Body>();
        if (IsMine) ExtensionsBase.AddSubscriber(StaticType.Input, this);
        AI?.OnFirstFrame();
    }

    protected override void OnPhysics()
    {
        if (rigidbody == null || axis == Vector3.Zero || Get<IHitPointsSystem>() is { IsDead: true })
        {
            heldUp = 0;
            return;
        }
        var pace = rigidbody.Velocity.Length();
        heldUp = pace > SteerageWay ? 0 : heldUp + Clock.PhysicsStep;
        if (pace > SteerageWay || heldUp > Aground) rigidbody.TurnTo(Quaternion.Slerp(Transform.Rotation, Course, Clock.PhysicsStep * Setting(SettingName.Turn)));
        if (pace < Setting(SettingName.Speed)) rigidbody.ApplyForce(Transform.Forward * Setting(SettingName.Accelerate));
    }

    protected override void OnFrame() => pulse.Update(AI);

    protected override void OnDestroyed() => AI?.OnDestroyed();

    protected override void OnMissingSubscriber() => this.ReportMissingSubscriber();

    float Setting(SettingName name) => SettingsContainer.GetSetting(name).current;
}
