namespace Vrex;

/// <summary>Animates a handful of coins that fly from a reward to its counter.</summary>
public class FlyingCoins : MonoBehaviourBase
{
    const int Coins = 10;
    const float Interval = 0.05f, FlightTime = 0.55f, Scatter = 260;

    /// <summary>Where the coins start, and where they fly to.</summary>
    public Transform source = null!, counter = null!;
    public Template coin = null!;

    /// <summary>Id of the sound played when each coin lands; -1 for none.</summary>
    public int sound = -1;

    /// <summary>Delay in seconds before the first coin starts.</summary>
    public float delay;

    readonly List<SceneObject> flying = [];

    /// <param name="landed">Called when each coin lands, with the share of coins that have landed, from 0 to 1.</param>
    public void Play(Action<double>? landed = null)
    {
        for (var i = 1; i <= Coins; i++) StartRoutine(Fly(i, landed));
    }

    protected override void OnDisabled()
    {
        foreach (var left in flying) left.AliveOrNull()?.Destroy();
        flying.Clear();
    }

    IEnumerator<Wait> Fly(int number, Action<double>? landed)
    {
        yield return Wait.Seconds(delay + number * Interval);
        var piece = coin.Create(Transform);
        flying.Add(piece);
        var aside = new Vector3(ExtensionMethods.GetRandomF(Scatter, bothSignes: true), -ExtensionMethods.GetRandomF(Scatter), 0) * (UI?.K ?? 1);
        for (var time = 0f; time < FlightTime; time += Clock.Delta)
        {
            var share = time / FlightTime;
            piece.Transform.Position = Vector3.Lerp(source.Position + aside * Easing.Out(share, 3), counter.Position, Easing.In(share, 2));
            yield return Wait.NextFrame;
        }
        piece.Destroy();
        if (sound >= 0) Sounds?.Play(sound, number);
        landed?.Invoke((double)number / Coins);
    }
}
