using ZuTools;

namespace Gallery;

/// <summary>Makes a view play one of its animation sets: at each click, or by itself when the scene opens.</summary>
public sealed class Cue : Component
{
    public ZuView[] views = [];
    public UIAnimationEvent evnt;
    public bool atStart;

    public void Give()
    {
        foreach (var view in views) view.PlayAnimation(evnt);
    }

    protected override void OnFirstFrame()
    {
        if (atStart) Give();
        Get<Button>()?.Clicked.Add(Give);
    }
}
