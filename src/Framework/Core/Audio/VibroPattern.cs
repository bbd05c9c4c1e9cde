namespace Vrex;

/// <summary>One pulse of a vibration, in milliseconds: first the pause, then the pulse.</summary>
public class VibroPattern
{
    public float length = 100;
    public float pause = 100;

    public VibroPattern() { }

    public VibroPattern(float length, float pause)
    {
        this.length = length;
        this.pause = pause;
    }
}
