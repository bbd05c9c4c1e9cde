namespace Vrex;

/// <summary>Recoil of a shot: a value that rises quickly, stays for a moment and falls back slowly. It depends on the time alone, so that a burst climbs equally at any frame rate.</summary>
public class Recoil
{
    const float FallSlowness = 3;

    /// <summary>Seconds for which the value stays at its peak.</summary>
    const float PeakTime = 0.03f;

    /// <summary>Highest value of the recoil, and its rise per second.</summary>
    public float power = 5, speed = 30;

    /// <summary>Value from which the current recoil rises.</summary>
    float startValue;

    /// <summary>Game time at which the current recoil reaches its peak.</summary>
    double peakAt = double.NegativeInfinity;

    /// <summary>Current strength of the recoil; 0 at rest.</summary>
    public float Value
    {
        get
        {
            var sincePeak = (float)(Clock.Time - peakAt);
            return sincePeak < 0 ? Math.Max(power + sincePeak * speed, startValue) : Math.Max(power - Math.Max(sincePeak - PeakTime, 0) * speed / FallSlowness, 0);
        }
    }

    /// <summary>Starts a recoil of this power. If one is still going on, the value rises from where it is.</summary>
    /// <param name="behaviour">Component whose view recoils. Not used, since the value needs no routine.</param>
    /// <param name="delay">Seconds until the value begins to rise.</param>
    public void Start(Component behaviour, float power, float delay = 0)
    {
        startValue = Math.Min(Value, power);
        peakAt = Clock.Time + delay + (power - startValue) / speed;
        this.power = power;
    }
}
