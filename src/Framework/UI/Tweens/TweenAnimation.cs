namespace Vrex;

/// <summary>Plays plain tweens: evenly to the target, and back if asked, as many times as asked.</summary>
public class TweenAnimation : TweenAnimationBase
{
    public bool debug;

    readonly List<Swing> swings = [];

    public override void Tween(Transform? transform, Action? onEndCallback, TweenParameter parameter, Vector3 start, Vector3 target,
        float time, float delay, TweenMode mode, int cycles, bool callbackOnFinish)
    {
        if (!transform.IsAlive() || parameter is not (TweenParameter.Scale or TweenParameter.Position)) return;
        swings.RemoveAll(static swing => swing.HasEnded);
        var swing = new Swing(transform, parameter, start, target, time, delay, mode == TweenMode.PingPong)
        {
            Home = HomeOf(transform, parameter, start),
            Loops = cycles,
        };
        if (callbackOnFinish && parameter == TweenParameter.Scale) swing.Completed = onEndCallback;
        else swing.RoundEnded = onEndCallback;
        if (debug) Trace(swing);
        swings.Add(swing);
        Motions.Play(swing);
    }

    public override void Stop(Transform? transform)
    {
        if (transform == null) return;
        var stopped = swings.RemoveAll(swing => !swing.HasEnded && swing.Target == transform && End(swing));
        if (stopped == 0 && debug) Log.Info($"Transform: {transform.Object.Name} does not containe any coroutine!", this);
    }

    /// <summary>
    /// Whoever starts from where another tween has just brought the object comes back to where that one does.
    /// Otherwise a button that is pressed again and again would shrink for good.
    /// </summary>
    Vector3 HomeOf(Transform transform, TweenParameter parameter, Vector3 start)
    {
        var other = swings.Find(swing => !swing.HasEnded && swing.Returns && swing.Target == transform && swing.Parameter == parameter);
        return other?.Value == start ? other.Home : start;
    }

    static bool End(Swing swing)
    {
        Motions.End(swing);
        return true;
    }

    void Trace(Swing swing)
    {
        var name = ((Transform)swing.Target!).Object.Name.Color("magenta");
        Log.Warning($"Add coroutine to '{name}'", this);
        swing.Completed += () => Log.Warning($"Remove coroutine from '{name}'", this);
    }
}
