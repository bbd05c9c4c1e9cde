using Vrex.CONSOLE;

namespace Vrex;

/// <summary>Makes the projectiles that weapons, and other participants through the master, ask for.</summary>
public class Shells : ResourcesContainer
{
    public List<ShellResource> shells = [];

    public Shells() => path = "FX/";

    public static Shells? Instance => LatestInstance<Shells>.Current;

    public override string Description { get => Object.Name; set => Object.Name = value; }

    /// <summary>A type without a flight of its own is left to its body.</summary>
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

    public ShellBehavior? Create(int id, int performerId, Vector3 position, Quaternion rotation, Transform? target, Vector3 point, Vector3[]? trajectory,
        Settings settings, int team)
    {
        if (InstantiateResource(id, position, rotation)?.Get<ShellBehavior>() is not { } made)
        {
            ColoredDebug.Log($"Shell [{id}] does not exist!", Object, RichColor.Red);
            return null;
        }
        // It belongs to the level, and goes with it.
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

/// <summary>The number and the template of a projectile.</summary>
public class ShellResource : Resource;
