namespace Vrex;

/// <summary>Clicks and jumps aside whenever a peg of the wheel passes.</summary>
public class WheelPointer : MonoBehaviourBase
{
    /// <summary>How far a peg pushes it, in degrees, and which part of that is left after a second.</summary>
    const float Push = 24, Left = 0.0005f;

    public Transform wheel = null!;

    /// <summary>There is one between any two rewards.</summary>
    public int pegs = 8;
    public int soundTick = 25;

    float angle;
    int passed;

    protected override void OnEnabled() => passed = Passed;

    protected override void OnFrame()
    {
        if (Passed != passed)
        {
            Sounds?.Play(soundTick);
            angle = -Push;
        }
        passed = Passed;
        angle *= MathF.Pow(Left, Clock.Delta);
        Transform.LocalAngles = new(0, 0, angle);
    }

    int Passed => (int)(wheel.LocalAngles.Z / 360 * pegs + 0.5f) % pegs;
}
