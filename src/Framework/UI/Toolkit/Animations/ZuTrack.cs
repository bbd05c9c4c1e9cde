using Vrex;

namespace ZuTools;

/// <summary>Animates one property of one target in consecutive steps.</summary>
sealed class ZuTrack(ZuTweenable target, ZuAnimation.Type type)
{
    readonly record struct Step(double Begin, double Time, Vector4 Value, Ease Ease, bool Relative);

    readonly List<Step> steps = [];
    int current;
    bool moving;
    Vector4 from;
    Quaternion turnedFrom;

    public bool IsEmpty => steps.Count == 0;
    public double Duration { get; private set; }

    /// <summary>Value that the property has after the last step.</summary>
    public Vector4 End { get; private set; }

    public bool IsFor(ZuTweenable other, ZuAnimation.Type property) => other == target && property == type;

    /// <summary>Removes all steps, so that new ones can be added.</summary>
    /// <param name="delay">Seconds before the first new step.</param>
    public void Clear(double delay)
    {
        steps.Clear();
        current = 0;
        moving = false;
        Duration = delay;
    }

    public void Wait(double seconds) => Duration += Math.Max(0, seconds);

    public void Add(Vector4 value, double time, Ease ease, bool relative)
    {
        steps.Add(new(Duration, time, value, ease, relative));
        Duration += time;
        End = relative ? End + value : value;
        if (type == ZuAnimation.Type.Scale) End = new(ZuAnimation.Item.ParseScale(End), 0);
    }

    public void StartFromTarget() => End = target.GetCurrentValue(type);

    /// <summary>Applies the state at this time in seconds. The time must not decrease between calls.</summary>
    public void GoTo(double time)
    {
        for (; current < steps.Count && time >= steps[current].Begin; current++)
        {
            var step = steps[current];
            if (!moving)
            {
                moving = true;
                from = target.GetCurrentValue(type);
                turnedFrom = target.Rect.LocalRotation;
            }
            var part = (time - step.Begin) / step.Time;
            if (part < 1)
            {
                Show(step, EaseCurves.Evaluate(step.Ease, (float)part));
                return;
            }
            Show(step, 1);
            moving = false;
        }
    }

    /// <summary>Applies a step at a point from 0 to 1. The last value is set directly, since interpolation could miss it by a rounding error.</summary>
    void Show(in Step step, float part)
    {
        if (type == ZuAnimation.Type.Spin) Turn(step, part);
        else if (step.Relative) target.Write(type, from + step.Value * part);
        else target.Write(type, part == 1 ? step.Value : Vector4.Lerp(from, step.Value, part));
    }

    /// <summary>Rotates the target. An absolute rotation takes the shorter way round; a relative one turns by the full angles.</summary>
    void Turn(in Step step, float part)
    {
        var angles = ZuAnimation.Item.ParseSpin(step.Value);
        target.Rect.LocalRotation = step.Relative
            ? turnedFrom * EulerAngles.ToRotation(angles * part)
            : Quaternion.Slerp(turnedFrom, EulerAngles.ToRotation(angles), part);
    }
}
