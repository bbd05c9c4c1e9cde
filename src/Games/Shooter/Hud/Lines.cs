namespace Vrex;

/// <summary>Draws thin lines in the world, for debugging. When it receives a shot, it draws the line of fire.</summary>
public class Lines : DescribedBehaviour, ISubscriber
{
    const float Reach = 100, ShotSeconds = 10, ForEver = -1;
    static readonly Vector2 widths = new(0.03f, 0.01f);
    static readonly Color red = new(1, 0, 0);

    /// <summary>Texture of the lines. Null for plain lines.</summary>
    public Picture? lineMaterial;

    static Lines() => Game.Resetting += () => Instance = null;

    /// <summary>The component that exists at present, or null.</summary>
    public static Lines? Instance { get => field.AliveOrNull(); private set; }

    public override string Description { get => Object.Name; set => Object.Name = value; }

    /// <summary>Draws a line from the parent straight ahead. The line disappears after the given seconds, or never if the time is not above 0.</summary>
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
