namespace Vrex.CROWD;

/// <summary>Moves many positions, each at its own velocity. Steps are independent, so they can run in parallel. Not used by the game yet.</summary>
/// <param name="point">The velocities, in metres per second.</param>
public readonly struct PointJob(Vector3[] point, Vector3[] position, float deltaTime)
{
    public void Execute(int index) => position[index] += point[index] * deltaTime;
}
