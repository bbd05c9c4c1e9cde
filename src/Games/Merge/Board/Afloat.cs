namespace Vrex;

/// <summary>Lets its object rise, sink and roll with the waves, each in its own time.</summary>
public class Afloat : Component
{
    const float Period = 2.4f, Height = 3, Roll = 2;

    readonly float phase = Random.Shared.NextSingle();
    Vector2 place;

    protected override void OnCreated() => place = Transform.Offset;

    protected override void OnFrame()
    {
        var (height, roll) = Math.SinCos((Clock.Time / Period + phase) * Math.Tau);
        Transform.Offset = place + new Vector2(0, Height * (float)height);
        Transform.LocalAngles = new(0, 0, Roll * (float)roll);
    }
}
