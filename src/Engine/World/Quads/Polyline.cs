using System.Numerics;

namespace Engine;

/// <summary>A line of some width through given points, such as a beam, a rope or the path of a throw.</summary>
public sealed class Polyline : Ribbon
{
    /// <summary>Points of the line, in the object's local coordinates unless <see cref="InWorld"/> is on.</summary>
    public List<Vector3> Points { get; set; } = [];

    /// <summary>Whether the points are world positions. Otherwise they are in the object's local coordinates.</summary>
    public bool InWorld { get; set; }

    private protected override void AddPoints()
    {
        var length = 0f;
        for (var i = 1; i < Points.Count; i++) length += StepTo(i);
        var gone = 0f;
        for (var i = 0; i < Points.Count && length > 0; i++)
        {
            gone += StepTo(i);
            AddPoint(PointAt(i), gone / length);
        }
    }

    Vector3 PointAt(int index) => InWorld ? Points[index] : Transform.PointToWorld(Points[index]);

    float StepTo(int index) => index == 0 ? 0 : Vector3.Distance(PointAt(index - 1), PointAt(index));
}
