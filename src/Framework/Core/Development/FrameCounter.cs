namespace Vrex;

/// <summary>Measures the frame rate in periods of one second.</summary>
sealed class FrameCounter
{
    const float WindowLength = 1;

    int frames, windows;
    long countedFrames;
    float time;

    /// <summary>Frames per second in the current period.</summary>
    internal float Current => time > 0 ? frames / time : 0;

    /// <summary>Average frames per second over all completed periods. 0 if there is none yet.</summary>
    internal float Average => windows > 0 ? (float)countedFrames / windows : 0;

    /// <summary>Counts a frame.</summary>
    /// <param name="seconds">Duration of the frame.</param>
    internal void Count(float seconds)
    {
        if (time >= WindowLength)
        {
            countedFrames += frames;
            windows++;
            (frames, time) = (0, 0);
        }
        time += seconds;
        frames++;
    }
}
