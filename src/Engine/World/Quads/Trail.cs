using System.Numerics;

namespace Engine;

/// <summary>A band along the way that its object has come. It begins at the object, and is gone when that has stood still for long enough.</summary>
public sealed class Trail : Ribbon
{
    /// <summary>Metres; less is no move yet.</summary>
    const float LeastMove = 0.02f;

    /// <summary>The oldest first.</summary>
    readonly List<(Vector3 Place, double Time)> marks = [];
    double time;

    /// <summary>So long a point of the way is seen.</summary>
    public float Seconds { get; set; } = 0.25f;

    /// <summary>Forgets the way so far. Whoever puts the object elsewhere calls this, in the same frame, or the jump leaves a streak.</summary>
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
        // One mark beyond its time stays: the end slides from there towards the next.
        while (marks.Count > 1 && ShareOf(1) >= 1) marks.RemoveAt(0);
    }

    void Mark(Vector3 place, double lastFrame)
    {
        // After a rest the way begins when the object set out, not when it had arrived.
        if (marks.Count > 0 && marks[^1].Time < lastFrame) marks.Add((marks[^1].Place, lastFrame));
        marks.Add((place, time));
    }

    private protected override void AddPoints()
    {
        for (var i = marks.Count - 1; i >= 0; i--)
            if (ShareOf(i) <= 1) AddPoint(marks[i].Place, ShareOf(i));
            else if (i + 1 < marks.Count) AddPoint(Vector3.Lerp(marks[i + 1].Place, marks[i].Place, (1 - ShareOf(i + 1)) / (ShareOf(i) - ShareOf(i + 1))), 1);
    }

    float ShareOf(int mark) => (float)(time - marks[mark].Time) / Seconds;
}
