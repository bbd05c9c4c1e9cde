namespace Vrex;

/// <summary>Plays sounds by their number, each as its channel says, as loud as the player wants it.</summary>
public class Sounds : StaticBehaviour, ISounds
{
    /// <summary>How often a source is asked whether it can be used again.</summary>
    const float CheckInterval = 1;

    public List<AudioMixerSource> sources = [];
    public List<SFXEffect> sounds = [];
    public List<MixerSetting> settings = [];
    public string dataBoolId = "bools.settings.sound";

    /// <summary>Logs every sound that is played.</summary>
    public bool debug;

    readonly ObjectPool<SoundSource> idle = new();
    readonly Dictionary<int, double> lastTimes = [];

    /// <summary>All that obey the player's switch.</summary>
    readonly HashSet<SoundSource> players = [];
    readonly SavedToggle soundSwitch;

    Dictionary<int, SFXEffect>? soundsByID;
    Dictionary<SoundMixer, AudioMixerSource>? sourcesByMixer;

    public Sounds() => soundSwitch = new(MuteOrNot);

    public override StaticType StaticType => StaticType.Sounds;

    /// <summary>Of two with the same number the first counts, as with the channels.</summary>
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

    /// <summary>One a frame, as the game begins: a sound that is made only when it is wanted comes late.</summary>
    IEnumerator<Wait> LoadClips()
    {
        foreach (var sound in SoundsByID.Values)
        {
            _ = sound.Clip;
            yield return Wait.NextFrame;
        }
    }

    /// <summary>Plays it in the channel itself, where it cuts off what was requested before.</summary>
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

    /// <summary>One option comes with its value, those of a whole group as a map.</summary>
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

    IEnumerator<Wait> PutBack(SoundSource source)
    {
        while (source.IsAlive() && !source.IsOver) yield return Wait.Seconds(CheckInterval);
        if (!source.IsAlive()) yield break;
        source.Object.Active = false;
        source.Transform.SetParent(Transform, stay: false);
        idle.Put(source);
    }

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

/// <summary>Plays sounds by their number.</summary>
public interface ISounds : IStatic
{
    SceneObject Object { get; }

    /// <param name="parameters">
    /// A position, where the sound comes from; a number, how many steps it climbs; a source that shall play it; true, if
    /// the source is kept by whoever asked for it.
    /// </param>
    /// <returns>The source that plays it. Unless it is kept, it plays something else once the sound is over.</returns>
    SoundSource? Play(int id, params object?[] parameters);

    /// <summary>Plays a clip that has no number.</summary>
    /// <param name="parameters">Its channel, and the position from which it comes.</param>
    SoundSource? Play(SoundClip? clip, params object?[] parameters);

    SoundClip? GetClip(int id);
}
