namespace Vrex;

/// <summary>The kick of a shot: a value that rises quickly and falls back slowly.</summary>
public class Recoil
{
    const float FallSlowness = 3;

    /// <summary>The peak, and by how much it rises in a second.</summary>
    public float power = 5, speed = 30;

    Routine? routine;

    public float Value { get; private set; }

    /// <summary>It rises from wherever it is.</summary>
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
