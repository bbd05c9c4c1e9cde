namespace Vrex;

/// <summary>Plays sounds by number, with the settings of their mixer channel and the player's volume.</summary>
public class Sounds : StaticBehaviour, ISounds
{
    /// <summary>Seconds between two checks whether a sound is over and its source can be reused.</summary>
    const float CheckInterval = 1;

    public List<AudioMixerSource> sources = [];
    public List<SFXEffect> sounds = [];
    public List<MixerSetting> settings = [];

    /// <summary>Id of the saved switch that turns all sounds on or off.</summary>
    public string dataBoolId = "bools.settings.sound";

    /// <summary>Whether every sound played is logged.</summary>
    public bool debug;

    readonly ObjectPool<SoundSource> idle = new();

    /// <summary>Time of the last play by sound number. Used for sounds with a shortest interval.</summary>
    readonly Dictionary<int, double> lastTimes = [];

    /// <summary>All sources that the player's sound switch mutes.</summary>
    readonly HashSet<SoundSource> players = [];
    readonly SavedToggle soundSwitch;

    Dictionary<int, SFXEffect>? soundsByID;
    Dictionary<SoundMixer, AudioMixerSource>? sourcesByMixer;

    public Sounds() => soundSwitch = new(MuteOrNot);

    public override StaticType StaticType => StaticType.Sounds;

    /// <summary>Sounds by number. If two share a number, the first is used.</summary>
    Dictionary<int, SFXEffect> SoundsByID => soundsByID ??= sounds.DistinctBy(sound => sound.ID).ToDictionary(sound => sound.ID);

    Dictionary<SoundMixer, AudioMixerSource> SourcesByMixer =>
        sourcesByMixer ??= sources.DistinctBy(channel => channel.mixer).ToDictionary(channel => channel.mixer);

    public SoundClip? GetClip(int id) => SoundsByID.GetValueOrDefault(id)?.Clip;

    public SoundSource? Play(int id, params object?[] parameters)
    {
        if (!SoundsByID.TryGetValue(id, out var sound))
        {
            Log.Warning($"Sound: {id} - not found");
            return null;
        }
        if (IsTooSoon(sound) || sound.Clip is not { } clip) return null;
        if (debug) Log.Info($"Play Sound: {sound.Path}; Id: {id}");
        var given = parameters.Get<SoundSource>(0).AliveOrNull();
        if ((given ?? TakeSource(clip.Name, sound.mixer)) is not { } source) return null;
        Begin(clip.AtStep(parameters.Int()), source, parameters.Get<Vector3>(0));
        if (given == null && !parameters.Get<bool>(0)) StartRoutine(PutBack(source));
        return source;
    }

    public SoundSource? Play(SoundClip? clip, params object?[] parameters)
    {
        if (clip == null || TakeSource(clip.Name, parameters.Get<SoundMixer>(0)) is not { } source) return null;
        Begin(clip, source, parameters.Get<Vector3>(0));
        StartRoutine(PutBack(source));
        return source;
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.SoundRequest when parameters.Int() != -1: OnRequest(parameters.Int(), stop: parameters.Get<bool>(0)); break;
            case Message.OptionChanged or Message.OptionApply: OnOption(parameters); break;
            case Message.ProfileLoaded: soundSwitch.Bind(dataBoolId); break;
        }
    }

    protected override void OnFirstFrame()
    {
        StartRoutine(LoadClips());
        foreach (var channel in SourcesByMixer.Values) Follow(channel.source);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        ExtensionsBase.AddSubscriber(StaticType.ProfileCommon, this);
        ExtensionsBase.AddSubscriber(StaticType.Options, this);
        // The saved volumes may have been announced before anyone listened.
        (ExtensionsBase.Instance(StaticType.Options) as IOptions)?.RequestOptions(OptionsGroupType.Sound);
    }

    /// <summary>Loads one clip per frame after the start. Loading a clip only when it is needed would delay the sound.</summary>
    IEnumerator<Wait> LoadClips()
    {
        foreach (var sound in SoundsByID.Values)
        {
            _ = sound.Clip;
            yield return Wait.NextFrame;
        }
    }

    /// <summary>Plays or stops a sound in the channel's own source. Interrupts the previously requested sound.</summary>
    void OnRequest(int id, bool stop)
    {
        if (!SoundsByID.TryGetValue(id, out var sound))
        {
            Log.Error($"Sound: {id} - not found");
            return;
        }
        if (debug) Log.Info($"Play Sound: {sound.Path}");
        if (!SourcesByMixer.TryGetValue(sound.mixer, out var channel)) Log.Error($"Source with mixer '{sound.mixer}' - not found");
        else if (stop) channel.source.Stop();
        else channel.Play(sound.Clip);
    }

    /// <summary>Applies changed volume options. The message contains one option with its value, or a dictionary of several.</summary>
    void OnOption(object?[] parameters)
    {
        if (parameters.Get<IReadOnlyDictionary<OptionType, IOptionEntity>>(0) is not { } options)
            SetLevel(parameters.Get<OptionType>(0), parameters.Get<float>(0));
        else
            foreach (var (type, option) in options) SetLevel(type, option.Value.current);
    }

    void SetLevel(OptionType option, float value)
    {
        foreach (var setting in settings)
            if (setting.parameter == option) setting.Set(value);
    }

    bool IsTooSoon(SFXEffect sound)
    {
        if (sound.time <= 0) return false;
        if (lastTimes.TryGetValue(sound.ID, out var last) && Clock.Time - last < sound.time) return true;
        lastTimes[sound.ID] = Clock.Time;
        return false;
    }

    void Begin(SoundClip clip, SoundSource source, Vector3 position)
    {
        Follow(source);
        source.Transform.Position = position;
        source.Clip = clip;
        source.Play();
    }

    /// <summary>Returns an unused source with the settings of a channel. Null if there is no such channel and no default one.</summary>
    SoundSource? TakeSource(string name, SoundMixer mixer)
    {
        if (debug && !SourcesByMixer.ContainsKey(mixer)) Log.Error($"Source with mixer '{mixer}' - not found");
        if ((SourcesByMixer.GetValueOrDefault(mixer) ?? SourcesByMixer.GetValueOrDefault(SoundMixer.None)) is not { } channel)
        {
            Log.Error("Source with mixer 'None' - not found!!!");
            return null;
        }
        var source = idle.Take() ?? new SceneObject(name, Transform).Add<SoundSource>();
        source.Object.Active = true;
        channel.Prepare(source);
        return source;
    }

    /// <summary>Makes the source available again once its sound is over.</summary>
    IEnumerator<Wait> PutBack(SoundSource source)
    {
        while (source.IsAlive() && !source.IsOver) yield return Wait.Seconds(CheckInterval);
        if (!source.IsAlive()) yield break;
        source.Object.Active = false;
        source.Transform.SetParent(Transform, stay: false);
        idle.Put(source);
    }

    /// <summary>Makes the source obey the player's sound switch.</summary>
    void Follow(SoundSource source)
    {
        if (players.Add(source)) players.RemoveWhere(static player => !player.IsAlive());
        source.Mute = !soundSwitch.IsOn;
    }

    void MuteOrNot()
    {
        foreach (var player in players) player.Mute = !soundSwitch.IsOn;
    }
}

/// <summary>Plays sounds by number.</summary>
public interface ISounds : IStatic
{
    SceneObject Object { get; }

    /// <summary>Plays a sound.</summary>
    /// <param name="id">Number of the sound.</param>
    /// <param name="parameters">
    /// Optional, told apart by type. Vector3: position of the sound. int: steps by which its pitch is raised. SoundSource: the
    /// source that plays it. true: the caller keeps the source, so it is not reused.
    /// </param>
    /// <returns>The source that plays the sound, or null. Unless kept by the caller, it is reused after the sound has ended.</returns>
    SoundSource? Play(int id, params object?[] parameters);

    /// <summary>Plays a clip that has no number.</summary>
    /// <param name="parameters">Optional: mixer channel (SoundMixer) and position (Vector3).</param>
    SoundSource? Play(SoundClip? clip, params object?[] parameters);

    /// <summary>Returns the clip of a sound, or null if the number is unknown.</summary>
    SoundClip? GetClip(int id);
}
