namespace ZuTools;

/// <summary>
/// Requests wait in a queue. How many sets run at once is a matter of <see cref="superposition"/>: one after another,
/// or the newest beside those that run.
/// </summary>
public partial class ZuView
{
    public Superposition superposition;

    /// <summary>Whether an occasion can wait in the queue more than once.</summary>
    public bool animDoubling;

    /// <summary>Of several for one occasion the first counts.</summary>
    public List<ZuAnimation> sets = [];

    readonly List<UIAnimationEvent> animationsQueue = [], animatingNow = [], cyclicStarted = [];

    /// <summary>The set for this occasion has run, or there is none.</summary>
    public event Action<ZuView, UIAnimationEvent>? OnAnimationCompleted;

    public bool IsAnimating => animatingNow.Count > 0;

    public ZuAnimation? GetSet(UIAnimationEvent e)
    {
        foreach (var set in sets)
            if (set.evnt == e) return set;
        return null;
    }

    public void PlayAnimation(UIAnimationEvent e)
    {
        if (superposition != Superposition.Stack && GetSet(e) != null)
        {
            if (superposition == Superposition.Break) StopCyclicAnimations();
            animationsQueue.Clear();
        }
        AddAnimationToQueue(e);
        if (superposition != Superposition.Stack || !IsAnimating) LaunchAnimationFromQueue();
    }

    public void AddAnimationToQueue(UIAnimationEvent e)
    {
        if (animDoubling || !animationsQueue.Contains(e)) animationsQueue.Add(e);
    }

    public void LaunchAnimationFromQueue()
    {
        if (animationsQueue.Count == 0) return;
        var next = animationsQueue[0];
        animationsQueue.RemoveAt(0);
        if (GetSet(next) is not { } set)
        {
            AnimationCallBack(next);
            return;
        }
        if (set.cyclic && !cyclicStarted.Contains(next)) cyclicStarted.Add(next);
        Play(set);
    }

    /// <summary>A set has ended: repeats it if it is to be, and goes on with the queue.</summary>
    public void AnimationCallBack(UIAnimationEvent e)
    {
        animatingNow.Remove(e);
        OnAnimationCompleted?.Invoke(this, e);
        if (GetSet(e) is { cyclic: true } set && cyclicStarted.Contains(e))
        {
            // One without anything to show has ended at once, and would do so for ever.
            if (set.HasShown) Play(set);
            else cyclicStarted.Remove(e);
            if (superposition != Superposition.Stack) return;
        }
        if (e is UIAnimationEvent.Open or UIAnimationEvent.Enable && State.Hovered) PlayAnimation(UIAnimationEvent.MouseIn);
        else LaunchAnimationFromQueue();
    }

    /// <summary>Brings everything that runs to its end at once.</summary>
    public void CompleteAnimations()
    {
        StopCyclicAnimations();
        foreach (var set in sets.ToArray()) set.Complete();
    }

    /// <summary>Stops everything where it is, and forgets what was waiting.</summary>
    public void KillAnimations()
    {
        StopCyclicAnimations();
        animationsQueue.Clear();
        animatingNow.Clear();
        foreach (var set in sets) set.Stop();
    }

    /// <summary>What repeats itself ends after this time.</summary>
    public void StopCyclicAnimations() => cyclicStarted.Clear();

    /// <summary>Takes the sets of this view and of all below it.</summary>
    public void DestroyAnimations()
    {
        ClearSets();
        for (var i = children.Count - 1; i >= 0; i--) children[i].DestroyAnimations();
    }

    void Play(ZuAnimation set)
    {
        if (!animatingNow.Contains(set.evnt)) animatingNow.Add(set.evnt);
        set.Play(index);
    }

    void PrepareSets()
    {
        foreach (var set in sets)
        {
            set.view = this;
            foreach (var row in set.items) row.CheckErrors(this);
        }
    }

    void ClearSets()
    {
        foreach (var set in sets) set.Clear();
    }
}
