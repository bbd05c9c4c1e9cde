namespace Action.Tests;

/// <summary>The services of a battle on an empty floor, and plain units to fight it.</summary>
public abstract class LocalMatch : EmptyFloor
{
    protected readonly Hub hub;
    protected readonly LocalDispatcher network;
    protected readonly LocalConnector room;
    protected readonly LocalMaster master;
    protected readonly Statistics statistics;

    protected LocalMatch()
    {
        hub = Add<Hub>();
        statistics = Add<Statistics>();
        network = Add<LocalDispatcher>();
        room = Add<LocalConnector>();
        master = Add<LocalMaster>();
        Add<Coroutines>();
        Add<InputController>();
        Add<CollidersContainer>();
        Add<HitPointsContainer>();
        Add<RespawnController>();
        Play.Frames(1);
    }

    protected static Settings Attack(float least, float? most = null) => new() { [SettingName.Damage] = new(least, least, most ?? least) };

    /// <summary>It has 100 hit points, a body, and a part of each of those names and forms.</summary>
    protected static HitPointsSystem Unit(string nick, int team, bool isMine = false, params (string Name, ColliderForm Form)[] parts)
    {
        var unit = new SceneObject(nick);
        unit.Add<SettingsContainer>().SetSetting(SettingName.HP, new(100));
        unit.Add<Collider>(body => body.Form = ColliderForm.Capsule);
        unit.Add<PController>(controller => controller.isMine = isMine);
        foreach (var (name, form) in parts) new SceneObject(name, unit.Transform).Add<Collider>(part => part.Form = form);
        LocalConnector.Identify(unit, team, nick);
        var hitPoints = unit.Add<HitPointsSystem>();
        hitPoints.Init();
        Play.Frames(1);
        return hitPoints;
    }

    protected static void Shoot(HitPointsSystem shooter, HitPointsSystem victim, float damage, int part = 0) =>
        victim.Process(shooter.ViewID, victim.colliders[part], Attack(damage), default, shooter.Team);

    protected List<object?[]> Shown(Message message) => [.. hub.Heard.Where(one => one.Message == message).Select(one => one.Parameters)];
}
