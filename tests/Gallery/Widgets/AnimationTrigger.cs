using ZuTools;

namespace Gallery;

/// <summary>Plays an animation set of some views at each click, and optionally when the scene opens.</summary>
public sealed class AnimationTrigger : Component
{
    public ZuView[] views = [];
    public UIAnimationEvent evnt;
    public bool atStart;

    public void Play()
    {
        foreach (var view in views) view.PlayAnimation(evnt);
    }

    protected override void OnFirstFrame()
    {
        if (atStart) Play();
        Get<Button>()?.Clicked.Add(Play);
    }
}
