namespace Engine;

/// <summary>Plays sounds, optionally from the position of its object. All its sounds stop when it is disabled.</summary>
public sealed class SoundSource : Component
{
    readonly List<(SoundVoice Voice, float Volume)> sounds = [];
    SoundVoice? voice;

    /// <summary>The clip that <see cref="Play"/> plays.</summary>
    public SoundClip? Clip { get; set; }

    /// <summary>Volume from 0 to 1.</summary>
    public float Volume { get; set { field = Math.Clamp(value, 0, 1); Adjust(); } } = 1;

    /// <summary>Playback speed: 1 is unchanged, 2 is twice as fast and an octave higher.</summary>
    public float Pitch { get; set { field = value; Adjust(); } } = 1;

    /// <summary>Whether the source is silent. Its sounds go on unheard.</summary>
    public bool Mute { get; set { field = value; Adjust(); } }

    /// <summary>Whether the clip repeats. Does not affect <see cref="PlayOnce"/>.</summary>
    public bool Loop { get; set { field = value; Adjust(); } }

    /// <summary>Name of the mixer's group whose volume applies, such as "effects".</summary>
    public string Group { get; set { field = value; Adjust(); } } = "effects";

    /// <summary>Whether the clip plays each time the source is enabled.</summary>
    public bool PlayOnStart { get; set; }

    /// <summary>How much the sound depends on the position of the object: 0 is equally loud everywhere, 1 fully depends on distance and direction.</summary>
    public float SpatialBlend { get; set { field = value; Adjust(); } }

    /// <summary>Distance in metres beyond which the sound is not heard, if it depends on the position.</summary>
    public float Range { get; set { field = value; Adjust(); } } = 50;

    /// <summary>Playback position in the clip, in seconds. Can't be changed for music.</summary>
    public float Time
    {
        get => voice?.Time ?? 0;
        set
        {
            if (voice != null) voice.Time = value;
        }
    }

    /// <summary>Whether any sound of the source is playing now. False while paused.</summary>
    public bool IsPlaying => sounds.Exists(static sound => sound.Voice.IsPlaying);

    /// <summary>Whether all sounds have ended or were stopped. False while they are paused.</summary>
    public bool IsOver => sounds.TrueForAll(static sound => sound.Voice.IsOver);

    /// <summary>Plays the clip from its start. If it is already playing, it starts again.</summary>
    public void Play()
    {
        voice?.Stop();
        voice = Clip == null ? null : Begin(Clip, 1);
    }

    /// <summary>Plays a clip in addition to the sounds that are already playing.</summary>
    /// <param name="volume">Factor for the source's volume, from 0 to 1.</param>
    public void PlayOnce(SoundClip clip, float volume = 1) => Begin(clip, volume);

    public void Pause()
    {
        foreach (var sound in sounds) sound.Voice.Pause();
    }

    public void Resume()
    {
        foreach (var sound in sounds) sound.Voice.Resume();
    }

    public void Stop()
    {
        foreach (var sound in sounds) sound.Voice.Stop();
    }

    protected override void OnEnabled()
    {
        if (PlayOnStart) Play();
    }

    protected override void OnFrame()
    {
        sounds.RemoveAll(static sound => sound.Voice.IsOver);
        if (SpatialBlend > 0) Adjust();
    }

    protected override void OnDisabled() => Stop();

    SoundVoice? Begin(SoundClip clip, float volume)
    {
        if (!Enabled || !Object.ActiveInScene) return null;
        var begun = new SoundVoice(clip, Sound.Mixer.Group(Group));
        sounds.Add((begun, volume));
        Adjust();
        Sound.Mixer.Play(begun);
        return begun;
    }

    /// <summary>Applies the current settings to all playing sounds.</summary>
    void Adjust()
    {
        if (sounds.Count == 0) return;
        var group = Sound.Mixer.Group(Group);
        var (near, pan) = SoundListener.Current?.Hear(Transform.Position, Range) ?? (1, 0);
        var loudness = Mute ? 0 : Volume * float.Lerp(1, near, SpatialBlend);
        foreach (var (sound, volume) in sounds)
        {
            sound.Group = group;
            sound.Volume = loudness * volume;
            sound.Pitch = Pitch;
            sound.Pan = pan * SpatialBlend;
        }
        if (voice != null) voice.Loop = Loop;
    }
}
