namespace Vrex;

/// <summary>A sound that changes with a number, from state to state.</summary>
public class SoundContinuous
{
    public SoundContinuousType type;
    public List<SoundContinuousState> states = [];
    public bool loop;

    internal void Check(float value, Component owner)
    {
        foreach (var state in states) state.Check(value, owner, loop);
    }
}
