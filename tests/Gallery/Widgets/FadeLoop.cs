namespace Gallery;

/// <summary>Fades a widget group out and in repeatedly.</summary>
public sealed class FadeLoop : Component
{
    const float Length = 3;

    protected override void OnFrame() =>
        Get<WidgetGroup>()!.Opacity = 0.5f + 0.5f * (float)Math.Cos(Clock.Time * Math.Tau / Length);
}
