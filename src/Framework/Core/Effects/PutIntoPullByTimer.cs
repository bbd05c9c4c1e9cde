namespace Vrex;

/// <summary>Hides an effect some seconds after it started and returns it to the pool for reuse.</summary>
public class PutIntoPullByTimer : MonoBehaviourBase
{
    /// <summary>Number under which the effect is returned to the pool, as in <see cref="Effects.effects"/>.</summary>
    public int id = -1;

    /// <summary>Seconds from the start of the effect until it is returned.</summary>
    public float timer = 1.5f;

    /// <summary>Effect to return. By default the object of this component.</summary>
    public Transform? particleSystem;

    protected override void OnEnabled() => StartRoutine(PutBack());

    IEnumerator<Wait> PutBack()
    {
        yield return Wait.Seconds(timer);
        Effects?.PutIntoPool(id, particleSystem ?? Transform);
    }
}
