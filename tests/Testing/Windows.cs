using Vrex;

namespace Testing;

/// <summary>The windows of the running game, as a player sees and uses them. Paths begin below the hub's <c>UI/Windows</c>.</summary>
public static class Windows
{
    public const string Root = "UI/Windows/";
    const double UsualPause = 0.3;

    static Windows() => Game.Resetting += () => Pause = UsualPause;

    /// <summary>Seconds until this game's windows have answered a tap, and stand still again.</summary>
    public static double Pause { get; set; } = UsualPause;

    public static Page CurrentPage => MonoBehaviourBase.UI!.CurrentPage;

    /// <summary>What is to be seen there.</summary>
    public static SceneObject Find(string path) => Play.Find(Root + path);

    /// <summary>What is there, shown or hidden.</summary>
    public static SceneObject Thing(string path) => Scene.Find(Root + path, evenInactive: true) ?? throw new InvalidOperationException($"There is no \"{path}\".");

    public static bool Shows(string path) => Scene.Find(Root + path) != null;
    public static string TextOf(string path) => Find(path).Get<Label>()!.Text;

    /// <summary>Taps, and waits for what follows.</summary>
    public static void Tap(string path) => TapAnywhere(Root + path);

    /// <summary>The same for a whole path, which may lead out of the windows: to the store's dialog, or into a gallery.</summary>
    public static void TapAnywhere(string path, double? pause = null)
    {
        Play.Tap(path);
        Play.Wait(pause ?? Pause);
    }

    public static void Escape()
    {
        Play.Strike(Key.Escape);
        Play.Wait(Pause);
    }

    /// <summary>Asks for a page as a button would, and waits until it stands.</summary>
    public static void Request(Page page, params object?[] parameters)
    {
        Tell(Message.RequestPage, [page, .. parameters]);
        Play.Wait(Pause);
    }

    /// <summary>Gets past the first page of a new player.</summary>
    public static void Agree() => Tap("PrivacyPolicy/Panel/Agree");

    /// <summary>Confirms what the store asks, on the dialog that is open.</summary>
    public static void Pay() => Play.Tap(Play.MiddleOf(Scene.FindComponent<StoreDialog>()!.Object.FindByName("Buy")!));

    public static void Resize(int width, int height)
    {
        Display.Size = new(width, height);
        Play.Frames(3);
    }

    public static void Tell(Message message, params object?[] parameters) => ExtensionsBase.Reaction(StaticType.UI, message, parameters);

    /// <summary>What the hub passes on from now on.</summary>
    public static Receiver Listen()
    {
        var receiver = new Receiver();
        ExtensionsBase.AddSubscriber(StaticType.UI, receiver);
        return receiver;
    }
}
