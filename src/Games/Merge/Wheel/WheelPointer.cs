namespace Vrex;

/// <summary>Pointer of the wheel of fortune. It ticks and swings aside whenever a peg passes.</summary>
public class WheelPointer : MonoBehaviourBase
{
    /// <summary>Swing caused by a peg, in degrees, and the share of the swing that remains after one second.</summary>
    const float Push = 24, Left = 0.0005f;

    public Transform wheel = null!;

    /// <summary>Number of pegs on the wheel, one between any two rewards.</summary>
    public int pegs = 8;

    /// <summary>Id of the sound played when a peg passes the pointer.</summary>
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
