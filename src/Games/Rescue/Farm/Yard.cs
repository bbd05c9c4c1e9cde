namespace Vrex.YARROWGATE;

/// <summary>The middle of the farm's yard, which has a place for every animal that comes home.</summary>
public class Yard : MonoBehaviourBase
{
    /// <summary>Places that follow each other by this turn fill a round evenly, as the seeds of a sunflower do.</summary>
    const float GoldenAngle = 2.39996f;

    public float radius = 5;

    /// <summary>So many have room at their full size.</summary>
    public int room = 14;

    /// <summary>Where the confetti is thrown.</summary>
    public Transform[] sides = [];

    public Vector3 PlaceOf(int index, int herd)
    {
        var (sin, cos) = MathF.SinCos(index * GoldenAngle);
        return Transform.Position + new Vector3(sin, 0, cos) * radius * MathF.Sqrt((index + 0.5f) / herd);
    }

    /// <summary>A large herd is shown smaller, so that every face is seen.</summary>
    public float SizeIn(int herd) => Math.Min(MathF.Sqrt((float)room / herd), 1);

    public void Celebrate()
    {
        foreach (var side in sides) Effects?.Play((int)RescueEffect.Confetti, side.Position, Quaternion.Identity);
    }
}
