namespace Vrex;

/// <summary>A sound that changes with a number, from state to state.</summary>
public class SoundContinuous
{
    /// <summary>For the reader of the file, as is that of a state.</summary>
    public string name = "";
    public SoundContinuousType type;
    public List<SoundContinuousState> states = [];
    public bool loop;

    public void Check(float value, Component owner)
    {
        foreach (var state in states) state.Play(value > state.value.min && value <= state.value.max, owner, loop);
    }
}

/// <summary>What drives a continuous sound.</summary>
public enum SoundContinuousType { None = 0 }

/// <summary>What is heard while a number, such as a speed, lies in a range.</summary>
public class SoundContinuousState
{
    public string name = "";

    /// <summary>The range: above the lower bound, and up to the upper one.</summary>
    public Clamper value = new();
    public List<int> clips = [];

    /// <summary>In seconds.</summary>
    public float fadeIn = 0.5f, fadeOut = 0.5f;

    SoundSource? source;
    Routine? fadeRoutine;

    public bool Played { get; private set; }

    public static void SetPitch(SoundSource source, float pitch) => source.Pitch = pitch;
    public static void SetVolume(SoundSource source, float volume) => source.Volume = volume;

    /// <summary>Fades in or out, unless it has done so already.</summary>
    /// <param name="owner">The sound comes from there.</param>
    public void Play(bool play, Component owner, bool loop)
    {
        if (play == Played) return;
        Played = play;
        if (play) Begin(owner, loop);
        if (!source.IsAlive()) return;
        fadeRoutine?.Stop();
        fadeRoutine = owner.StartRoutine(source.Fade(play ? 1 : 0, play ? fadeIn : fadeOut));
    }

    /// <summary>The source stays with this state, since it still fades when others may play.</summary>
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
