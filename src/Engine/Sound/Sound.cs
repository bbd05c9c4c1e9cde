namespace Engine;

/// <summary>The game's sound: its mixer, and the device that plays it.</summary>
public static class Sound
{
    static ISoundOutput? output;

    public static Mixer Mixer { get; private set; } = new();

    /// <summary>Whether a sound device plays the game's sound.</summary>
    internal static bool HasOutput => output != null;

    /// <summary>Starts playing the game's sound on a device, if the machine has one.</summary>
    public static void Start(ISoundOutput wanted)
    {
        if (wanted.Start(Mixer)) output = wanted;
        else Log.Info("There is no sound device: the game is silent.");
    }

    /// <summary>Called in each frame. If there is no sound device, lets time pass for the sounds, so that they still end.</summary>
    internal static void Update()
    {
        if (output == null) Mixer.Skip(Clock.RealDelta);
    }

    internal static void Reset()
    {
        output?.Dispose();
        output = null;
        Mixer = new();
    }
}
