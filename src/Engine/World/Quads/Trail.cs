using System.Numerics;

namespace Engine;

/// <summary>A band along the path that its object has moved. Starts at the object and fades out when the object stands still.</summary>
public sealed class Trail : Ribbon
{
    /// <summary>Smallest move in metres that adds a point.</summary>
    const float LeastMove = 0.02f;

    /// <summary>Points of the path with their times, the oldest first.</summary>
    readonly List<(Vector3 Place, double Time)> marks = [];
    double time;

    /// <summary>Seconds for which each point of the path stays visible.</summary>
    public float Seconds { get; set; } = 0.25f;

    /// <summary>Removes the band. Call this in the same frame in which the object is put elsewhere, or the jump leaves a streak.</summary>
    public void Clear() => marks.Clear();

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Clear();
    }

    private protected override void Advance(float seconds)
    {
        var place = Transform.Position;
        var before = time;
        time += seconds;
        if (marks.Count == 0 || Vector3.Distance(marks[^1].Place, place) >= LeastMove) Mark(place, before);
        // One expired point stays, since the end of the band moves from there towards the next.
        while (marks.Count > 1 && ShareOf(1) >= 1) marks.RemoveAt(0);
    }

    void Mark(Vector3 place, double lastFrame)
    {
        // After a rest, the path begins when the object set out, not when it arrived.
        if (marks.Count > 0 && marks[^1].Time < lastFrame) marks.Add((marks[^1].Place, lastFrame));
        marks.Add((place, time));
    }

    private protected override void AddPoints()
    {
        for (var i = marks.Count - 1; i >= 0; i--)
            if (ShareOf(i) <= 1) AddPoint(marks[i].Place, ShareOf(i));
            else if (i + 1 < marks.Count) AddPoint(Vector3.Lerp(marks[i + 1].Place, marks[i].Place, (1 - ShareOf(i + 1)) / (ShareOf(i) - ShareOf(i + 1))), 1);
    }

    /// <summary>Returns the age of a point as a share of <see cref="Seconds"/>.</summary>
    float ShareOf(int mark) => (float)(time - marks[mark].Time) / Seconds;
}
