namespace Engine;

/// <summary>The game's sound: its mixer, and the device that plays it.</summary>
public static class Sound
{
    static ISoundOutput? output;

    public static Mixer Mixer { get; private set; } = new();

    /// <summary>Whether a sound device is playing the game's sound. It can come and go while the game runs.</summary>
    internal static bool HasOutput => output is { IsPlaying: true };

    /// <summary>Plays the game's sound on a device while the machine has one.</summary>
    public static void Start(ISoundOutput device)
    {
        output = device;
        device.Start(Mixer);
    }

    /// <summary>Releases the device while the window is minimised. An open one costs power even in silence, and keeps Windows from going to sleep.</summary>
    internal static void Pause(bool paused)
    {
        if (paused) output?.Stop();
        else output?.Start(Mixer);
    }

    /// <summary>Called in each frame. Without a sound device, lets time pass for the sounds, so that they still end.</summary>
    internal static void Update()
    {
        if (!HasOutput) Mixer.Skip(Clock.RealDelta);
    }

    internal static void Reset()
    {
        output?.Stop();
        output = null;
        Mixer = new();
    }
}
