namespace Vrex;

/// <summary>Rocks its object as water and wind do. Each has a phase of its own.</summary>
public class BobbingMotion : Component
{
    /// <summary>Seconds from one wave to the next.</summary>
    public float time = 2.4f;

    /// <summary>Units up and down.</summary>
    public float lift = 3;

    /// <summary>Degrees to both sides.</summary>
    public float tilt = 2;

    readonly double phase = GameRandom.Source.NextDouble();
    float height;

    protected override void OnCreated() => height = Transform.Offset.Y;

    protected override void OnFrame()
    {
        var (rise, lean) = Math.SinCos((Clock.Time / time + phase) * Math.Tau);
        Transform.Offset = Transform.Offset with { Y = height + (float)rise * lift };
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)lean * tilt * MathF.PI / 180);
    }
}
