namespace Vrex;

/// <summary>Counts frames in windows of one second.</summary>
sealed class FrameCounter
{
    const float WindowLength = 1;

    int frames, windows;
    long countedFrames;
    float time;

    /// <summary>Frames a second in the window that is running.</summary>
    internal float Current => time > 0 ? frames / time : 0;

    /// <summary>The mean of all windows that are over.</summary>
    internal float Average => windows > 0 ? (float)countedFrames / windows : 0;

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
