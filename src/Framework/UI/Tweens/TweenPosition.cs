namespace Vrex;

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
