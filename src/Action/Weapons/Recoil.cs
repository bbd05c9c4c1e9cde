namespace Vrex;

/// <summary>Recoil of a shot: a value that rises quickly and falls back slowly.</summary>
public class Recoil
{
    const float FallSlowness = 3;

    /// <summary>Highest value of the recoil, and its rise per second.</summary>
    public float power = 5, speed = 30;

    Routine? routine;

    /// <summary>Current strength of the recoil; 0 at rest.</summary>
    public float Value { get; private set; }

    /// <summary>Starts a recoil of this power. If one is still going on, the value rises from where it is.</summary>
    public void Start(Component behaviour, float power)
    {
        this.power = power;
        routine?.Stop();
        routine = behaviour.StartRoutine(Kick());
    }

    IEnumerator<Wait> Kick()
    {
        while (Value < power)
        {
            Value = Math.Min(Value + Clock.Delta * speed, power);
            yield return Wait.NextFrame;
        }
        for (Value = power; Value > 0; Value = Math.Max(Value - Clock.Delta * speed / FallSlowness, 0)) yield return Wait.NextFrame;
    }
}
