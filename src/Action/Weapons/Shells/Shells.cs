using Vrex.CONSOLE;

namespace Vrex;

/// <summary>Creates projectiles when weapons ask for them. Other participants ask through the master.</summary>
public class Shells : ResourcesContainer
{
    /// <summary>The projectiles that can be created, by id.</summary>
    public List<ShellResource> shells = [];

    public Shells() => path = "FX/";

    public static Shells? Instance => LatestInstance<Shells>.Current;

    public override string Description { get => Object.Name; set => Object.Name = value; }

    /// <summary>Creates the flight of a projectile. Types without a flight of their own are left to physics.</summary>
    public static Shell Create(ShellType type, Body rigidbody, Transform? target, Vector3 point, Vector3[]? trajectory, Settings settings)
    {
        var shell = type switch
        {
            ShellType.Missile => new Missile(),
            ShellType.Grenade => new Grenade(),
            ShellType.PhysicsGrenade => new PhysicsGrenade(),
            _ => new Shell(),
        };
        shell.Init(rigidbody, target, point, trajectory, settings);
        return shell;
    }

    /// <summary>Creates a projectile and starts its flight; null if the id is unknown.</summary>
    public ShellBehavior? Create(int id, int performerId, Vector3 position, Quaternion rotation, Transform? target, Vector3 point, Vector3[]? trajectory,
        Settings settings, int team)
    {
        if (InstantiateResource(id, position, rotation)?.Get<ShellBehavior>() is not { } made)
        {
            ColoredDebug.Log($"Shell [{id}] does not exist!", Object, RichColor.Red);
            return null;
        }
        // The projectile belongs to the level, and is destroyed with it.
        made.Transform.SetParent(null);
        made.Init(settings, Create(made.Type, made.Rig, target, point, trajectory, settings));
        made.Team = team;
        made.PerformerId = performerId;
        return made;
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.ShellRequest || parameters.Get<Settings>(0) is not { } settings) return;
        Create(parameters.Get<int>(0), parameters.Get<int>(1), parameters.Get<Vector3>(0), parameters.Get<Quaternion>(0), parameters.Get<Transform>(0),
            parameters.Get<Vector3>(1), parameters.Get<Vector3[]>(0), settings, parameters.Get<int>(2));
    }

    protected override IReadOnlyList<IResource> GetResources() => shells;

    protected override void OnCreated()
    {
        if (Transform.Parent == null) Object.SurviveScenes();
        LatestInstance<Shells>.Add(this);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.Master, this);
}

/// <summary>Id and template of a projectile.</summary>
public class ShellResource : Resource;
