namespace Vrex;

/// <summary>Plays one piece of music at a time. Pieces are chosen by the name of the place in the game, such as "menu".</summary>
public class MusicController : StaticBehaviour, IMusic
{
    /// <summary>Fade times in seconds.</summary>
    const float FadeIn = 0.5f, FadeOut = 2;

    public List<MusicSetting> settings = [];

    /// <summary>Id of the saved switch that turns music on or off.</summary>
    public string dataBoolId = "bools.settings.music";

    readonly SavedToggle musicSwitch;
    MusicSetting? current;

    public MusicController() => musicSwitch = new(PlayOrNot);

    public override StaticType StaticType => StaticType.Music;

    /// <summary>Connects the music switch to the player's data.</summary>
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

    /// <summary>Switches all music on or off. When switched on again, only the current music starts.</summary>
    void PlayOrNot()
    {
        foreach (var setting in settings)
        {
            setting.source.PlayOnStart = setting == current;
            setting.source.Object.Active = musicSwitch.IsOn;
        }
    }
}

/// <summary>Plays background music.</summary>
public interface IMusic : IStatic
{
    /// <summary>Plays the music of a place in the game, such as "menu". Continues if it is playing already.</summary>
    void Play(string placement);
}
