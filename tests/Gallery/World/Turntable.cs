namespace Gallery;

/// <summary>Turns a model back and forth, and lets its parts swing.</summary>
public sealed class Turntable : Component
{
    const float Sweep = 30, SweepSpeed = 0.7f, StrideSpeed = 7;

    float rest, time;

    protected override void OnCreated() => rest = Transform.LocalAngles.Y;

    protected override void OnFrame()
    {
        time += Clock.Delta;
        Transform.LocalAngles = new(0, rest + Sweep * MathF.Sin(time * SweepSpeed), 0);
        Get<MeshView>()!.Phase = time * StrideSpeed;
    }
}
