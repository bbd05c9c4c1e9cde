namespace ZuTools;

/// <summary>How a button that is held down repeats its work: faster and faster, and by larger steps.</summary>
public class ZuHoldMode
{
    public float threshold, lastTime;
    public int intervalSteps, curPhase, curStep;
    public float incrementTime = 1;
    public int increment = 1;

    /// <summary>The click at the end of a hold doesn't count.</summary>
    public bool ignoreNextClick;

    /// <summary>Seconds before the first repetition and between the next ones.</summary>
    public float firstThreshold = 0.8f, baseThreshold = 0.4f;
    public float acceleration = 0.2f;
    public bool enabled;

    public bool ClickPermission => curStep == 0 || !ignoreNextClick;

    /// <summary>Begins a new hold.</summary>
    public void Activate()
    {
        curPhase = 0;
        curStep = 0;
        incrementTime = 0;
        threshold = baseThreshold;
        intervalSteps = 1;
        increment = 1;
        lastTime = (float)Clock.Time;
    }
}
