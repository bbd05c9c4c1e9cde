namespace Vrex;

/// <summary>Rocks its object like something that floats on water. Each object starts at a random point of the movement.</summary>
public class BobbingMotion : Component
{
    /// <summary>Duration of one wave in seconds.</summary>
    public float time = 2.4f;

    /// <summary>Distance in canvas units that the object moves up and down from its position.</summary>
    public float lift = 3;

    /// <summary>Angle in degrees that the object tilts to each side.</summary>
    public float tilt = 2;

    readonly double phase = GameRandom.Effects.NextDouble();
    float height;

    protected override void OnCreated() => height = Transform.Offset.Y;

    protected override void OnFrame()
    {
        var (rise, lean) = Math.SinCos((Clock.Time / time + phase) * Math.Tau);
        Transform.Offset = Transform.Offset with { Y = height + (float)rise * lift };
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)lean * tilt * MathF.PI / 180);
    }
}
