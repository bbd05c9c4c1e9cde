namespace Vrex.BOTS;

/// <summary>Counts down every few seconds, and picks a random patrol path at each count. It spawns nothing itself.</summary>
public class AIAutoSpawner : Component
{
    const float Interval = 10;

    /// <summary>Counts that are left.</summary>
    public int count = 5;

    public static AIAutoSpawner Create(SceneObject target) => target.Add<AIAutoSpawner>();

    protected override void OnFirstFrame() => StartRoutine(CountDown());

    IEnumerator<Wait> CountDown()
    {
        do
        {
            yield return Wait.Seconds(Interval);
            count--;
            ActionServices.Ways?.GetRandom();
        }
        while (count > 0);
    }
}
