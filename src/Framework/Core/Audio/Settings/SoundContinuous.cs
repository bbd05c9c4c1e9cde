namespace Vrex;

/// <summary>A sound that depends on a number such as speed. Each range of the number has its own clip.</summary>
public class SoundContinuous
{
    /// <summary>Name for readers of the content file. Not used by the game.</summary>
    public string name = "";
    public SoundContinuousType type;
    public List<SoundContinuousState> states = [];
    public bool loop;

    /// <summary>Starts and stops the states that match the new number.</summary>
    public void Check(float value, Component owner)
    {
        foreach (var state in states) state.Play(value > state.value.min && value <= state.value.max, owner, loop);
    }
}

/// <summary>Kinds of numbers that can control a continuous sound. There is only one so far.</summary>
public enum SoundContinuousType { None = 0 }

/// <summary>Sound that plays while a number, such as speed, is within a range.</summary>
public class SoundContinuousState
{
    /// <summary>Name for readers of the content file. Not used by the game.</summary>
    public string name = "";

    /// <summary>Range of the number. Excludes the lower limit and includes the upper one.</summary>
    public Clamper value = new();

    /// <summary>Numbers of the sounds. A random one is played at each start.</summary>
    public List<int> clips = [];

    /// <summary>Fade times in seconds.</summary>
    public float fadeIn = 0.5f, fadeOut = 0.5f;

    SoundSource? source;
    Routine? fadeRoutine;

    /// <summary>Whether the sound is playing, or fading in.</summary>
    public bool Played { get; private set; }

    public static void SetPitch(SoundSource source, float pitch) => source.Pitch = pitch;
    public static void SetVolume(SoundSource source, float volume) => source.Volume = volume;

    /// <summary>Fades the sound in or out. Does nothing if it is in that state already.</summary>
    /// <param name="play">Whether the sound should play.</param>
    /// <param name="owner">Object that the sound comes from.</param>
    public void Play(bool play, Component owner, bool loop)
    {
        if (play == Played) return;
        Played = play;
        if (play) Begin(owner, loop);
        if (!source.IsAlive()) return;
        fadeRoutine?.Stop();
        fadeRoutine = owner.StartRoutine(source.Fade(play ? 1 : 0, play ? fadeIn : fadeOut));
    }

    /// <summary>Starts a random clip at volume 0. Keeps the source for this state: it may still be fading out when it would be reused.</summary>
    void Begin(Component owner, bool loop)
    {
        if (MonoBehaviourBase.Sounds?.Play(clips.RandomElement(), owner.Transform.Position, source, true) is not { } begun) return;
        source = begun;
        SetVolume(source, 0);
        source.Loop = loop;
        source.Transform.SetParent(owner.Transform, stay: false);
        source.Transform.LocalPosition = Vector3.Zero;
    }
}
