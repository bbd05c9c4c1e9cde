using Vrex;

namespace Testing;

/// <summary>Uses the windows of the running game as a player does. Paths begin below <see cref="Root"/>.</summary>
public static class Windows
{
    /// <summary>Path of the object that contains all windows.</summary>
    public const string Root = "UI/Windows/";
    const double UsualPause = 0.3;

    static Windows() => Game.Resetting += () => Pause = UsualPause;

    /// <summary>Seconds to wait after a tap, until the windows of this game have finished moving.</summary>
    public static double Pause { get; set; } = UsualPause;

    /// <summary>The page that the game shows now.</summary>
    public static Page CurrentPage => MonoBehaviourBase.UI!.CurrentPage;

    /// <summary>Returns the active object with this path. Throws an exception if there is none.</summary>
    public static SceneObject Find(string path) => Play.Find(Root + path);

    /// <summary>Returns the object with this path, whether it is active or not. Throws an exception if there is none.</summary>
    public static SceneObject Thing(string path) => Scene.Find(Root + path, evenInactive: true) ?? throw new InvalidOperationException($"There is no \"{path}\".");

    /// <summary>Returns whether there is an active object with this path.</summary>
    public static bool Shows(string path) => Scene.Find(Root + path) != null;

    /// <summary>Returns the text of the label with this path.</summary>
    public static string TextOf(string path) => Find(path).Get<Label>()!.Text;

    /// <summary>Taps an object, and waits until the windows have finished moving.</summary>
    public static void Tap(string path) => TapAnywhere(Root + path);

    /// <summary>Taps an object that need not be in a window, such as the store's dialog, and waits.</summary>
    /// <param name="path">Full path of the object.</param>
    /// <param name="pause">Seconds to wait; null for <see cref="Pause"/>.</param>
    public static void TapAnywhere(string path, double? pause = null)
    {
        Play.Tap(path);
        Play.Wait(pause ?? Pause);
    }

    /// <summary>Presses Escape, and waits until the windows have finished moving.</summary>
    public static void Escape()
    {
        Play.Strike(Key.Escape);
        Play.Wait(Pause);
    }

    /// <summary>Requests a page like a button does, and waits until it is open.</summary>
    public static void Request(Page page, params object?[] parameters)
    {
        Tell(Message.RequestPage, [page, .. parameters]);
        Play.Wait(Pause);
    }

    /// <summary>Accepts the privacy policy, which a new player sees first.</summary>
    public static void Agree() => Tap("PrivacyPolicy/Panel/Agree");

    /// <summary>Presses the button to buy in the store's open dialog.</summary>
    public static void Pay() => Play.Tap(Play.MiddleOf(Scene.FindComponent<StoreDialog>()!.Object.FindByName("Buy")!));

    /// <summary>Changes the size of the window in pixels.</summary>
    public static void Resize(int width, int height)
    {
        Display.Size = new(width, height);
        Play.Frames(3);
    }

    /// <summary>Sends a message to the UI hub.</summary>
    public static void Tell(Message message, params object?[] parameters) => ExtensionsBase.Reaction(StaticType.UI, message, parameters);

    /// <summary>Returns a subscriber that records all messages of the UI hub from now on.</summary>
    public static Receiver Listen()
    {
        var receiver = new Receiver();
        ExtensionsBase.AddSubscriber(StaticType.UI, receiver);
        return receiver;
    }
}
