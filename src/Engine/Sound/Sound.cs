namespace Engine;

/// <summary>The sound of the running game.</summary>
public static class Sound
{
    static ISoundOutput? output;

    public static Mixer Mixer { get; private set; } = new();

    /// <summary>Whether there is anything on which the game can be heard.</summary>
    internal static bool HasOutput => output != null;

    /// <summary>From here on the player hears the game, if the machine can play sound.</summary>
    public static void Start(ISoundOutput wanted)
    {
        if (wanted.Start(Mixer)) output = wanted;
        else Log.Info("There is no sound device: the game is silent.");
    }

    /// <summary>Sounds end in time even if nobody hears them.</summary>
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
