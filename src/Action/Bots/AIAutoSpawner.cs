namespace Vrex.BOTS;

/// <summary>Counts down, and draws a way at each count. It spawns nothing itself.</summary>
public class AIAutoSpawner : Component
{
    const float Interval = 10;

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
