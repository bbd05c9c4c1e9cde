namespace Gallery;

/// <summary>Lets a group fade out and in again, without end.</summary>
public sealed class Breath : Component
{
    const float Length = 3;

    protected override void OnFrame() =>
        Get<Group>()!.Opacity = 0.5f + 0.5f * (float)Math.Cos(Clock.Time * Math.Tau / Length);
}
