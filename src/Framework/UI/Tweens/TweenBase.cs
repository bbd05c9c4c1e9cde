using System.Globalization;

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

/// <summary>Moves an object between two places, as its parent sees them.</summary>
public class TweenPosition : TweenBase
{
    public Vector3 startValue = Vector3.One;
    public Vector3 targetValue = new(1.1f);

    public override bool Start()
    {
        if (!use || !transform.IsAlive()) return false;
        transform.TweenPosition(OnEndTweenMethod, startValue, targetValue, time, mode, cycles, delay);
        return true;
    }
}

/// <summary>Scales an object.</summary>
public class TweenScale : TweenBase
{
    static int unnamed;

    /// <summary>Only for log lines; without one it gets a number.</summary>
    public string id = "";
    public Vector3 startValue = Vector3.One;
    public Vector3 targetValue = new(1.1f);

    /// <summary>Takes the start value at once, not only after the delay.</summary>
    public bool setOnStart;

    static TweenScale() => Game.Resetting += () => unnamed = 0;

    public override bool Start()
    {
        if (!use) return false;
        if (id == "") id = unnamed++.ToString(CultureInfo.InvariantCulture);
        if (!transform.IsAlive())
        {
            Log.Error($"Transform is null! Id Script is {id}");
            return false;
        }
        if (setOnStart) transform.LocalScale = startValue;
        transform.Tween(OnEndTweenMethod, TweenParameter.Scale, startValue, targetValue, time, delay, mode, cycles, callbackOnFinish: false);
        return true;
    }
}
