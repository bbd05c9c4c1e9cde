using System.Globalization;

namespace Vrex;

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
