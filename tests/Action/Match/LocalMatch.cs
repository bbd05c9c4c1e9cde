namespace Action.Tests;

/// <summary>Base of tests of a match on this computer, with its services and simple units in an empty scene.</summary>
public abstract class LocalMatch : EmptyScene
{
    protected readonly Hub hub;
    protected readonly LocalDispatcher network;
    protected readonly LocalConnector connector;
    protected readonly LocalMaster master;
    protected readonly Statistics statistics;

    protected LocalMatch()
    {
        hub = Add<Hub>();
        statistics = Add<Statistics>();
        network = Add<LocalDispatcher>();
        connector = Add<LocalConnector>();
        master = Add<LocalMaster>();
        Add<Coroutines>();
        Add<InputController>();
        Add<CollidersContainer>();
        Add<HitPointsContainer>();
        Add<RespawnController>();
        Play.Frames(1);
    }

    protected static Settings Attack(float least, float? most = null) => new() { [SettingName.Damage] = new(least, least, most ?? least) };

    /// <summary>Creates a unit with 100 hit points, a body collider, and further colliders with these names and forms.</summary>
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

    /// <summary>Lets a unit hit another one.</summary>
    /// <param name="part">Index of the collider that is hit; 0 is the body.</param>
    protected static void Shoot(HitPointsSystem shooter, HitPointsSystem victim, float damage, int part = 0) =>
        victim.Process(shooter.ViewID, victim.colliders[part], Attack(damage), default, shooter.Team);

    /// <summary>Returns the parameters of all messages of one kind that were sent to the screen.</summary>
    protected List<object?[]> Shown(Message message) => [.. hub.Heard.Where(one => one.Message == message).Select(one => one.Parameters)];
}
