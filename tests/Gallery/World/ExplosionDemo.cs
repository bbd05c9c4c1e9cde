namespace Gallery;

/// <summary>Builds a pile, blows it up and builds it anew. A click sets off a blast of its own, wherever it hits.</summary>
public sealed class ExplosionDemo : Component
{
    public Template? pile, flash;

    /// <summary>Where the charge lies, and the seconds before and after it goes off.</summary>
    public Vector3 charge;
    public float fuse = 2, calm = 6;

    public float strength, radius;

    readonly Collider[] caught = new Collider[128];

    protected override void OnFirstFrame() => StartRoutine(Show());

    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.MouseLeft) && PhysicsWorld.Raycast(Camera.Main!.RayThrough(InputState.Pointer), float.PositiveInfinity, out var hit))
            Blast(hit.Point + hit.Normal * 0.1f);
    }

    IEnumerator<Wait> Show()
    {
        while (true)
        {
            var built = pile!.Create(Transform);
            yield return Wait.Seconds(fuse);
            Blast(charge);
            yield return Wait.Seconds(calm);
            built.Destroy();
            yield return Wait.NextFrame;
        }
    }

    void Blast(Vector3 centre)
    {
        flash!.Create(Transform).Transform.Position = centre;
        foreach (var collider in caught.AsSpan(0, PhysicsWorld.Overlap(centre, radius, caught)))
            collider.Body?.ApplyExplosionForce(strength, centre, radius, ForceKind.Impulse);
    }
}
