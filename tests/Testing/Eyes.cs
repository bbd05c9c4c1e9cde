namespace Testing;

/// <summary>What a test player knows of moving things: those that the window has shown for as long as a person needs.</summary>
public sealed class Eyes
{
    /// <summary>Seconds that a person needs to take in what has come into view.</summary>
    public const float ReactionTime = 0.35f;

    readonly Dictionary<Component, double> inViewSince = [];

    /// <summary>Call it in every frame. What leaves the picture is forgotten.</summary>
    /// <param name="place">Where the thing shows itself, or something that announces it.</param>
    public void Follow(Component thing, Vector3 place)
    {
        if (Camera.Main!.HasInView(place, radius: 1)) inViewSince.TryAdd(thing, Clock.Time);
        else inViewSince.Remove(thing);
    }

    public bool Know(Component thing) => inViewSince.TryGetValue(thing, out var since) && Clock.Time - since >= ReactionTime;
}
