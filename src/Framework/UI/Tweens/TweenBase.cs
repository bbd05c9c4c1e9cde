namespace Vrex;

/// <summary>One tween as a scene describes it.</summary>
public abstract class TweenBase
{
    public bool use;
    public float time = 0.05f;

    /// <summary>Before each round; none below 0.</summary>
    public float delay = -1;
    public int cycles = 1;
    public TweenMode mode;
    public Transform? transform;

    /// <summary>Sent at the end of each round.</summary>
    public Signal OnEndTween { get; set; } = new();

    public bool Use => use;
    public Transform? Transform => transform;
    public TweenMode Mode => mode;
    public float Time => time;
    public float Delay => delay;
    public int Cycles => cycles;

    /// <summary>Whether it has begun.</summary>
    public abstract bool Start();
    public virtual void Stop() => transform.StopAllTweens();
    public void OnEndTweenMethod() => OnEndTween.Send();
}
