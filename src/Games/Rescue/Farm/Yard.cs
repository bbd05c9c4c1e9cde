namespace Vrex.YARROWGATE;

/// <summary>Centre of the farm's yard. Gives each animal that comes home a place.</summary>
public class Yard : MonoBehaviourBase
{
    /// <summary>Angle in radians between two consecutive places. This angle spreads the places evenly over a circle, like the seeds of a sunflower.</summary>
    const float GoldenAngle = 2.39996f;

    /// <summary>Radius of the yard in metres.</summary>
    public float radius = 5;

    /// <summary>Number of animals that fit into the yard at full size. If there are more, all are shown smaller.</summary>
    public int room = 14;

    /// <summary>Places from which confetti is thrown.</summary>
    public Transform[] sides = [];

    /// <summary>Returns the position of an animal in the yard, by its index and the number of animals.</summary>
    public Vector3 PlaceOf(int index, int herd)
    {
        var (sin, cos) = MathF.SinCos(index * GoldenAngle);
        return Transform.Position + new Vector3(sin, 0, cos) * radius * MathF.Sqrt((index + 0.5f) / herd);
    }

    /// <summary>Returns the scale of the animals, at most 1. A large herd is shown smaller, so that every face is visible.</summary>
    public float SizeIn(int herd) => Math.Min(MathF.Sqrt((float)room / herd), 1);

    /// <summary>Throws confetti.</summary>
    public void Celebrate()
    {
        foreach (var side in sides) Effects?.Play((int)RescueEffect.Confetti, side.Position, Quaternion.Identity);
    }
}
