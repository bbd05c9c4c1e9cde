namespace Testing;

/// <summary>Tells a simulated player which moving objects he has seen long enough to react to them, as a person would.</summary>
public sealed class Eyes
{
    /// <summary>Seconds that a person needs to notice an object that has come into view.</summary>
    public const float ReactionTime = 0.35f;

    readonly Dictionary<Component, double> inViewSince = [];

    /// <summary>Records whether the main camera shows an object. Must be called in every frame. An object out of view is forgotten.</summary>
    /// <param name="place">Position in the world where the object, or a sign that announces it, is visible.</param>
    public void Follow(Component thing, Vector3 place)
    {
        if (Camera.Main!.HasInView(place, radius: 1)) inViewSince.TryAdd(thing, Clock.Time);
        else inViewSince.Remove(thing);
    }

    /// <summary>Returns whether the object has been in view for at least <see cref="ReactionTime"/>.</summary>
    public bool Know(Component thing) => inViewSince.TryGetValue(thing, out var since) && Clock.Time - since >= ReactionTime;
}
