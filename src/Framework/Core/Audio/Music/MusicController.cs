namespace Vrex;

/// <summary>Plays one piece of music at a time, by the name of the place it belongs to.</summary>
public class MusicController : StaticBehaviour, IMusic
{
    /// <summary>In seconds.</summary>
    const float FadeIn = 0.5f, FadeOut = 2;

    public List<MusicSetting> settings = [];
    public string dataBoolId = "bools.settings.music";

    readonly SavedToggle musicSwitch;
    MusicSetting? current;

    public MusicController() => musicSwitch = new(PlayOrNot);

    public override StaticType StaticType => StaticType.Music;

    public virtual void Init() => musicSwitch.Bind(dataBoolId);

    public virtual void Play(string placement)
    {
        if (settings.FindLast(setting => setting.placement == placement) is not { } next)
        {
            Log.Error($"placement '{placement}' was not found");
            return;
        }
        if (next == current) return;
        current?.Stop(FadeOut);
        current = next;
        current.Play(FadeIn);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded) Init();
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.ProfileCommon, this);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
    }

    /// <summary>Switched on again, only the present music begins anew.</summary>
    void PlayOrNot()
    {
        foreach (var setting in settings)
        {
            setting.source.PlayOnStart = setting == current;
            setting.source.Object.Active = musicSwitch.IsOn;
        }
    }
}

/// <summary>Plays music by the name of the place it belongs to.</summary>
public interface IMusic : IStatic
{
    void Play(string placement);
}
