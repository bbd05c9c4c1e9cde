using System.Globalization;

namespace Vrex;

/// <summary>Settings of one tween in a scene file.</summary>
public abstract class TweenBase
{
    /// <summary>Whether the tween is played at all.</summary>
    public bool Use { get; set; }

    /// <summary>Duration in seconds from the start value to the target. The way back takes just as long.</summary>
    public float Time { get; set; } = 0.05f;

    /// <summary>Delay in seconds before each round. A change of colour only waits before the first. Negative values count as 0.</summary>
    public float Delay { get; set; } = -1;

    /// <summary>Number of rounds; -1 for endless.</summary>
    public int Cycles { get; set; } = 1;
    public TweenMode Mode { get; set; }
    public Transform? Transform { get; set; }

    /// <summary>Sent at the end of each round. A change of colour only sends it after the last.</summary>
    public Signal OnEndTween { get; set; } = new();

    /// <summary>Starts the tween. Returns whether it could be started.</summary>
    public abstract bool Start();
    public virtual void Stop() => Transform.StopAllTweens();

    /// <summary>Sends <see cref="OnEndTween"/>. Called by the tween service.</summary>
    public void OnEndTweenMethod() => OnEndTween.Send();
}

/// <summary>Moves an object between two positions relative to its parent.</summary>
public class TweenPosition : TweenBase
{
    public Vector3 startValue = Vector3.One;
    public Vector3 targetValue = new(1.1f);

    public override bool Start()
    {
        if (!Use || !Transform.IsAlive()) return false;
        Transform.TweenPosition(OnEndTweenMethod, startValue, targetValue, Time, Mode, Cycles, Delay);
        return true;
    }
}

/// <summary>Scales an object.</summary>
public class TweenScale : TweenBase
{
    static int unnamed;

    /// <summary>Name for log lines. If empty, the tween gets a number.</summary>
    public string id = "";
    public Vector3 startValue = Vector3.One;
    public Vector3 targetValue = new(1.1f);

    /// <summary>Whether the start value is applied at once, instead of after the delay.</summary>
    public bool setOnStart;

    static TweenScale() => Game.Resetting += () => unnamed = 0;

    public override bool Start()
    {
        if (!Use) return false;
        if (id == "") id = unnamed++.ToString(CultureInfo.InvariantCulture);
        if (!Transform.IsAlive())
        {
            Log.Error($"Transform is null! Id Script is {id}");
            return false;
        }
        if (setOnStart) Transform.LocalScale = startValue;
        Transform.Tween(OnEndTweenMethod, TweenParameter.Scale, startValue, targetValue, Time, Delay, Mode, Cycles, callbackOnFinish: false);
        return true;
    }
}
