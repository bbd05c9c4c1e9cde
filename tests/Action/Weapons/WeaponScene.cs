using Vrex.BOTS;

namespace Action.Tests;

/// <summary>Base of tests with the services that weapons need, and with simple units and weapons.</summary>
public abstract class WeaponScene : IDisposable
{
    protected const int Blue = 0, Red = 1;
    protected const float FullHealth = 1000;

    const string Level = """
        { "children": [
          { "CollidersContainer": {} }, { "Coroutines": {} }, { "AimingTargetsContainer": {} },
          { "ExplosionSystem": { "mask": ["Default", "Unit"] } },
          { "Shells": { "shells": [{ "id": 0, "resource": "Missile" }, { "id": 1, "resource": "Grenade" }, { "id": 2, "resource": "PhysicsGrenade" }] } },
          { "layer": "Terrain", "rect": { "offset": [0, -0.5, 0] }, "Collider": { "size": [400, 1, 400] } }
        ] }
        """;

    const string Dummy = """
        {
          "layer": "Unit",
          "Collider": { "form": "Capsule", "radius": 0.4, "height": 2, "centre": [0, 1, 0] },
          "PController": {}, "SingleNetPlayer": {}, "HitPointsSystem": {},
          "SettingsContainer": { "settings": { "list": [{ "settingName": "HP", "value": { "current": 1000, "max": 1000 } }] } },
          "children": [
            { "name": "Head", "layer": "Unit", "rect": { "offset": [0, 1.6, 0] }, "Collider": { "form": "Ball", "radius": 0.2 } },
            { "name": "WeaponContainer", "rect": { "offset": [0, 1, 0] } }
          ]
        }
        """;

    protected readonly Play play = new(
        ("level.json", Level), ("Dummy.json", Dummy), ("Units/TurretHologram.json", "{}"), ("Units/TurretWeapon.json", "{}"),
        Shell("Missile", """{ "drag": 2, "hasGravity": false }"""), Shell("Grenade", """{ "mass": 0.2, "drag": 10, "hasGravity": false }"""), Shell("PhysicsGrenade", "{}"));

    protected readonly Hub hub;
    protected readonly StubCamera mainCamera;
    int lastId;

    protected WeaponScene()
    {
        Gallery.GalleryScenes.Mount();
        Play.Open("level");
        hub = new SceneObject("Hub").Add<Hub>();
        mainCamera = new SceneObject("StubCamera").Add<StubCamera>();
    }

    public void Dispose()
    {
        play.Dispose();
        GC.SuppressFinalize(this);
    }

    protected HitPointsSystem Unit(int team, Vector3 at = default, bool isMine = false)
    {
        var unit = Resources.Load<Template>("Dummy")!.Create();
        var player = unit.Get<SingleNetPlayer>()!;
        var health = unit.Get<HitPointsSystem>()!;
        unit.Transform.Position = at;
        player.TeamID = team;
        player.PlayerID = ++lastId;
        unit.Get<PController>()!.IsMine = isMine;
        health.Init();
        return health;
    }

    /// <summary>Creates a weapon. Each hit does a damage of 10, unless <c>values</c> sets another.</summary>
    protected static WeaponBehavior Weapon(Action<WeaponBehavior>? author = null, params (SettingName Name, Clamper Value)[] values)
    {
        var weapon = new SceneObject("Weapon");
        new SceneObject("use_point", weapon.Transform).Transform.LocalPosition = new(0, 0, 0.7f);
        var settings = new Settings { [SettingName.Damage] = new(10, 10, 10) };
        foreach (var (name, value) in values) settings[name] = value;
        weapon.Add<WeaponInitializer>().Settings = settings;
        return weapon.Add(author);
    }

    /// <summary>Gives a weapon to a unit, and waits until it can fire.</summary>
    protected static WeaponBehavior Arm(HitPointsSystem unit, WeaponBehavior weapon)
    {
        unit.Object.GetOrAdd<WeaponSwitcher>().GetWeapon(weapon.Object, dropCurrent: false);
        Play.Wait(1);
        return weapon;
    }

    /// <summary>Creates a dummy that can take bonuses, and can walk if wanted.</summary>
    protected HitPointsSystem Soldier(int team, bool walks, Vector3 at = default)
    {
        var unit = Unit(team, at);
        unit.Get<SettingsContainer>()!.SetSetting(SettingName.Speed, new(walks ? 4 : 0));
        unit.Object.Add<BuffInteractor>().Type = BuffInteractorType.Unit;
        if (walks) unit.Object.Add<BodyMover>();
        return unit;
    }

    protected static void Press(WeaponBehavior weapon, ButtonMode mode = ButtonMode.Press, ButtonKey key = ButtonKey.Fire1) => weapon.Reaction(Message.Button, [key, mode]);

    /// <summary>Gives a weapon a target at this point.</summary>
    protected static void AimAt(WeaponBehavior weapon, Vector3 point)
    {
        var mark = new SceneObject("Mark").Transform;
        mark.Position = point;
        weapon.Reaction(Message.Targetting, [mark]);
    }

    protected static Collider Box(Vector3 at, bool trigger = false)
    {
        var box = new SceneObject("Box");
        box.Transform.Position = at;
        return box.Add<Collider>(collider => collider.Trigger = trigger);
    }

    /// <summary>Returns how many hit points a unit has lost.</summary>
    protected static float Lost(HitPointsSystem unit) => FullHealth - unit.HitPoints.current;

    /// <summary>Returns the rounds in the magazine of a weapon, and those in reserve.</summary>
    protected static (float Cage, float Reserve) Ammo(WeaponBehavior weapon) =>
        (weapon.SettingsContainer.GetSetting(SettingName.Cage).current, weapon.SettingsContainer.GetSetting(SettingName.Ammunition).current);

    /// <summary>Subscribes a new receiver to a sender.</summary>
    protected static Receiver Listen(ISender sender)
    {
        var receiver = new Receiver();
        sender.AddSubscriber(receiver);
        return receiver;
    }

    /// <summary>Returns the parameters of all received messages of one kind.</summary>
    protected static List<object?[]> Of(List<(Message Message, object?[] Parameters)> heard, Message message) =>
        [.. heard.Where(one => one.Message == message).Select(one => one.Parameters)];

    static (string, string) Shell(string type, string body) => ($"FX/{type}.json", $$"""
        { "layer": "Shell", "Body": {{body}}, "Collider": { "form": "Ball", "radius": 0.15, "trigger": true }, "ShellBehavior": { "type": "{{type}}" } }
        """);

    /// <summary>Moves a dummy where its controller wants. The dummy looks ahead while it has no enemy.</summary>
    sealed class BodyMover : Component
    {
        protected override void OnCreated() => Object.Add<Body>(body => (body.HasFixedRotation, body.Mass) = (true, 75));

        protected override void OnPhysics()
        {
            var controller = Get<PController>()!;
            var body = Get<Body>()!;
            controller.CalculateMovement();
            body.Velocity = controller.Movement with { Y = body.Velocity.Y };
            if (Get<CombatAI>()?.Enemy == null && controller.Movement != Vector3.Zero) Transform.Rotation = EulerAngles.LookRotation(controller.Movement);
        }
    }

    /// <summary>Main camera that aims at a point set by the test.</summary>
    protected sealed class StubCamera : StaticBehaviour, IMainCamera
    {
        public override StaticType StaticType => StaticType.MainCamera;
        public Camera? Camera => null;
        public Vector3 PointFromCamera { get; set; } = new(0, 1, 100);
        public List<float> Kicks { get; } = [];

        public override void Reaction(Message message, object?[] parameters)
        {
            if (message == Message.Recoil) Kicks.Add(parameters.Get<float>(0));
        }
    }
}
