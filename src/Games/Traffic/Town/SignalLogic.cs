namespace Vrex.TRAFFIC;

/// <summary>A signal beside the track. It grows, flashes until the train arrives, and then plays the train's sound.</summary>
public class SignalLogic : MonoBehaviourBase
{
    const float Swollen = 1.25f, SwellTime = 0.25f, LitTime = 2;

    /// <summary>Ids of the sounds played when the light goes off (the train) and on (the bell); -1 for none.</summary>
    public int signalSound = -1, bellSound = -1;

    /// <summary>Greatest distance in metres at which the player hears the sounds. If 0, he always hears them.</summary>
    public float distanceSound = 50;

    SceneObject? Light => Object.Find("prop_Light");

    /// <summary>Starts the signal. The player's distance decides whether he hears it.</summary>
    public void Play(Transform player) => Swell(Swollen, () => this.AliveOrNull()?.StartRoutine(Flash(player)));

    protected override void OnDestroyed() => Transform.StopAllTweens();

    IEnumerator<Wait> Flash(Transform player)
    {
        Light?.Active = true;
        Sound(bellSound, player);
        yield return Wait.Seconds(LitTime);
        Sound(signalSound, player);
        Light?.Active = false;
        Swell(1, then: null);
    }

    void Swell(float size, Action? then) => Transform.TweenScale(then, Transform.LocalScale, new(size), SwellTime, TweenMode.OneWay, cycles: 1);

    void Sound(int id, Transform player)
    {
        if (id >= 0 && (distanceSound <= 0 || !player.IsAlive() || Vector3.Distance(player.Position, Transform.Position) < distanceSound))
            Sounds?.Play(id, Transform.Position);
    }
}
