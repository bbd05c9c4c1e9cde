namespace ZuTools;

/// <summary>Values for a button that repeats its action while it is held down. The owner of the button counts the steps and repeats the action.</summary>
public class ZuHoldMode
{
    /// <summary>Seconds until the next repetition, and the time of the last one.</summary>
    public float threshold, lastTime;

    /// <summary>Number of repetitions so far.</summary>
    public int curStep;

    /// <summary>Counters for the owner of the button. This class only resets them.</summary>
    public int intervalSteps, curPhase;

    /// <summary>Free for the owner of the button. This class only resets the value.</summary>
    public float incrementTime = 1;

    /// <summary>Free for the owner of the button. This class only resets the value.</summary>
    public int increment = 1;

    /// <summary>Whether the click at the end of a hold is ignored.</summary>
    public bool ignoreNextClick;

    /// <summary>Seconds before the first repetition, and between later ones.</summary>
    public float firstThreshold = 0.8f, baseThreshold = 0.4f;

    /// <summary>Free for the owner of the button. Not used by this class.</summary>
    public float acceleration = 0.2f;

    /// <summary>Free for the owner of the button. Not used by this class.</summary>
    public bool enabled;

    /// <summary>Whether a click counts now: not if it ends a hold and is to be ignored.</summary>
    public bool ClickPermission => curStep == 0 || !ignoreNextClick;

    /// <summary>Resets the state for a new hold.</summary>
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
