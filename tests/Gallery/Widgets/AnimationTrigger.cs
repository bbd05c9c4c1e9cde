using ZuTools;

namespace Gallery;

/// <summary>Makes a view play one of its animation sets: at each click, or by itself when the scene opens.</summary>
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
