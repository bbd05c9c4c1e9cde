namespace Vrex;

/// <summary>Draws thin lines into the world. Told of a shot and its muzzle, it shows where that pointed.</summary>
public class Lines : DescribedBehaviour, ISubscriber
{
    const float Reach = 100, ShotSeconds = 10, ForEver = -1;
    static readonly Vector2 widths = new(0.03f, 0.01f);
    static readonly Color red = new(1, 0, 0);

    /// <summary>Without one, lines are plain.</summary>
    public Picture? lineMaterial;

    static Lines() => Game.Resetting += () => Instance = null;

    public static Lines? Instance { get => field.AliveOrNull(); private set; }
    public override string Description { get => Object.Name; set => Object.Name = value; }

    /// <summary>From the parent straight ahead. It stays, unless it is given a time.</summary>
    public static Polyline Create(Transform parent, float distance, Color startColor, Color endColor, float time)
    {
        var line = new SceneObject($"Line_{parent.Object.Name}").Add<Polyline>();
        line.Picture = Instance?.lineMaterial;
        line.InWorld = true;
        line.Widths = widths;
        line.Colors = [startColor, endColor];
        line.Points = [parent.Position, parent.Position + parent.Forward * distance];
        if (time > 0) line.Object.Add<DestroyByTimer>(end => end.timer = time);
        return line;
    }

    public static Polyline Create(Transform parent, Color color) => Create(parent, Reach, color, color, ForEver);

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.WeaponUsed && parameters.Get<Transform>(0) is { } muzzle) Create(muzzle, Reach, red, red, ShotSeconds);
    }

    protected override void OnCreated()
    {
        if (Transform.Parent == null) Object.SurviveScenes();
        Instance = this;
    }
}
