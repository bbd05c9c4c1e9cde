namespace Vrex;

/// <summary>Pushes a ship straight ahead while its stick is held, and turns it towards the stick once it is under way. Only drag stops it.</summary>
public class ShipController : SenderBehaviour, IUnitController
{
    /// <summary>Metres a second below which the rudder has no effect.</summary>
    const float SteerageWay = 2;

    public bool isMine;
    public SettingsContainer? settingsContainer;

    readonly BrainPulse pulse = new();
    Vector3 axis;
    Body? rigidbody;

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

    /// <summary>The player's ship is steered by the input alone.</summary>
    public void SetAxis(float x, float z)
    {
        if (!IsMine) axis = new(x, 0, z);
    }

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
        if (rigidbody == null || axis == Vector3.Zero || Get<IHitPointsSystem>() is { HitPoints.Minimum: true }) return;
        var pace = rigidbody.Velocity.Length();
        if (pace > SteerageWay) rigidbody.TurnTo(Quaternion.Slerp(Transform.Rotation, Angles.Along(axis), Clock.PhysicsStep * Setting(SettingName.Turn)));
        if (pace < Setting(SettingName.Speed)) rigidbody.Push(Transform.Forward * Setting(SettingName.Accelerate));
    }

    protected override void OnFrame() => pulse.Drive(AI);

    protected override void OnDestroyed()
    {
        ExtensionsBase.RemoveSubscriber(StaticType.Input, this);
        AI?.OnDestroyed();
    }

    float Setting(SettingName name) => SettingsContainer.GetSetting(name).current;
}
