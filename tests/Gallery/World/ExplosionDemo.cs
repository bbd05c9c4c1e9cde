namespace Gallery;

/// <summary>Builds a pile of crates, blows it up and builds it again. A click causes another explosion.</summary>
public sealed class ExplosionDemo : Component
{
    public Template? pile, flash;

    /// <summary>Position of the explosion.</summary>
    public Vector3 charge;

    /// <summary>Seconds before and after the explosion.</summary>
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
