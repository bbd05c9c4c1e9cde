namespace Engine;

/// <summary>Plays sounds, if wanted from where its object is. It falls silent when it is switched off.</summary>
public sealed class SoundSource : Component
{
    readonly List<(SoundVoice Voice, float Volume)> sounds = [];
    SoundVoice? voice;

    public SoundClip? Clip { get; set; }

    /// <summary>0 to 1.</summary>
    public float Volume { get; set { field = Math.Clamp(value, 0, 1); Adjust(); } } = 1;

    /// <summary>1 is as it was made, 2 an octave higher and twice as fast.</summary>
    public float Pitch { get; set { field = value; Adjust(); } } = 1;

    public bool Mute { get; set { field = value; Adjust(); } }

    /// <summary>The clip begins again when it is over.</summary>
    public bool Loop { get; set { field = value; Adjust(); } }

    /// <summary>The group of the mixer whose level counts for it.</summary>
    public string Group { get; set { field = value; Adjust(); } } = "effects";

    /// <summary>Whether the clip plays each time this source is switched on.</summary>
    public bool PlayOnStart { get; set; }

    /// <summary>0 is heard everywhere alike, 1 from where it is.</summary>
    public float SpatialBlend { get; set { field = value; Adjust(); } }

    /// <summary>Farther away than this a sound in the world is not heard.</summary>
    public float Range { get; set { field = value; Adjust(); } } = 50;

    /// <summary>Seconds from the start of the clip. Music can only go on and ignores a new time.</summary>
    public float Time
    {
        get => voice?.Time ?? 0;
        set
        {
            if (voice != null) voice.Time = value;
        }
    }

    public bool IsPlaying => sounds.Exists(static sound => sound.Voice.IsPlaying);

    /// <summary>Nothing more will be heard, not even after a pause, until it plays again.</summary>
    public bool IsOver => sounds.TrueForAll(static sound => sound.Voice.IsOver);

    /// <summary>Plays the clip from its start, also if it is playing.</summary>
    public void Play()
    {
        voice?.Stop();
        voice = Clip == null ? null : Begin(Clip, 1);
    }

    /// <summary>Plays a clip over whatever this source plays.</summary>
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
