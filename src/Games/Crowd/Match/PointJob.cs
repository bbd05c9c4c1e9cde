namespace Vrex.CROWD;

/// <summary>Moves many positions, each at its own velocity. The steps share nothing, so they may run side by side. No match uses it yet.</summary>
/// <param name="point">The velocities.</param>
public readonly struct PointJob(Vector3[] point, Vector3[] position, float deltaTime)
{
    public void Execute(int index) => position[index] += point[index] * deltaTime;
}
