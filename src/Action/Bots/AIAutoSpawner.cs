namespace Vrex.BOTS;

/// <summary>Unfinished spawner of bots. Every ten seconds it only picks a random patrol path, and creates nothing.</summary>
public class AIAutoSpawner : Component
{
    const float Interval = 10;

    /// <summary>How many more times the spawner picks a path.</summary>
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
