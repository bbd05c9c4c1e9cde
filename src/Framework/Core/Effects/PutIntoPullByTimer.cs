namespace Vrex;

/// <summary>Hands its effect back some seconds after that began.</summary>
public class PutIntoPullByTimer : MonoBehaviourBase
{
    /// <summary>The number of the effect.</summary>
    public int id = -1;
    public float timer = 1.5f;

    /// <summary>What is handed back: this object, if nothing is said.</summary>
    public Transform? particleSystem;

    protected override void OnEnabled() => StartRoutine(PutBack());

    IEnumerator<Wait> PutBack()
    {
        yield return Wait.Seconds(timer);
        Effects?.PutIntoPool(id, particleSystem ?? Transform);
    }
}
