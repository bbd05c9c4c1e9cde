namespace Vrex;

/// <summary>Plays the tweens set up in a scene file while its object is active.</summary>
public class TweenBehaviour : Component
{
    public TweenScale? tweenScale;
    public TweenPosition? tweenPosition;
    public TweenColor? tweenColor;

    /// <summary>Whether the tweens start whenever the object becomes active.</summary>
    public bool tweenOnStart = true;

    /// <summary>Sent whenever one of the tweens sends its own <see cref="TweenBase.OnEndTween"/>.</summary>
    public Signal OnEndTween { get; set; } = new();

    IEnumerable<(TweenBase Part, string Name)> Parts
    {
        get
        {
            if (tweenScale != null) yield return (tweenScale, nameof(tweenScale));
            if (tweenPosition != null) yield return (tweenPosition, nameof(tweenPosition));
            if (tweenColor != null) yield return (tweenColor, nameof(tweenColor));
        }
    }

    /// <summary>Starts the tweens that are set up.</summary>
    public void Tween()
    {
        foreach (var (part, name) in Parts)
            if (!part.Start() && part.Use) Log.Error($"'{Object.Name}' can't start {name}", this);
    }

    /// <summary>Sends <see cref="OnEndTween"/>. Called by the tweens.</summary>
    public void OnEndTweenMethod() => OnEndTween.Send();

    protected override void OnEnabled()
    {
        if (tweenOnStart) Tween();
        foreach (var (part, _) in Parts) part.OnEndTween.Add(OnEndTweenMethod);
    }

    protected override void OnDisabled()
    {
        foreach (var (part, _) in Parts)
        {
            part.OnEndTween.Remove(OnEndTweenMethod);
            part.Stop();
        }
    }
}
