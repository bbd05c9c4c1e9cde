namespace Merge.Tests;

/// <summary>The game on its main page, for tests that play with the windows above it.</summary>
public sealed class Harbour : IDisposable
{
    const string Windows = "UI/Windows/";

    readonly Receiver hub = new();

    /// <param name="step">How far the player has come in the tutorial; usually to its end.</param>
    public Harbour(long? step = null)
    {
        MergeGame.Enter();
        ExtensionsBase.AddSubscriber(StaticType.UI, hub);
        if (step is { } reached) Game.GoToStep(reached);
        else PassTutorial();
    }

    public MergeGame Game { get; } = new(hasScreen: true);

    public Page Page => MonoBehaviourBase.UI!.CurrentPage;

    /// <summary>Watches the ad that is on, or leaves it early.</summary>
    public static void Watch(bool toItsEnd)
    {
        var ad = Scene.FindComponents<HouseAd>().Single();
        if (toItsEnd) Play.Wait(ad.seconds + 0.1);
        else ad.Close();
        Play.Wait(0.2);
    }

    /// <param name="path">As all paths here, below the windows.</param>
    public static void Tap(string path)
    {
        Play.Tap(Windows + path);
        Play.Wait(0.2);
    }

    public static void Open(Page page)
    {
        MonoBehaviourBase.UI!.Reaction(Message.RequestPage, [page]);
        Play.Frames(2);
    }

    public static SceneObject Find(string path) => Play.Find(Windows + path);
    public static bool Shows(string path) => Scene.Find(Windows + path) != null;
    public static string Text(string path) => Find(path).Get<Label>()!.Text;

    public IEnumerable<object?[]> Heard(Message message) => hub.Heard.Where(heard => heard.Message == message).Select(heard => heard.Parameters);

    public void PassTutorial()
    {
        Game.Tutorial.Complete();
        Play.Frames(3);
    }

    /// <summary>Ends the game as a crash does, after its last save, and goes back to the main page.</summary>
    public void Crash()
    {
        Game.Save();
        Game.Crash();
        Play.Wait(2);
        Find("Tutorial").Active = false;
    }

    public void Dispose()
    {
        var errors = Game.Errors.ToArray();
        Game.Dispose();
        Assert.Empty(errors);
    }
}
