namespace Merge.Tests;

/// <summary>Starts the game on its main page, for tests of the windows that open above it.</summary>
public sealed class MainPageScene : IDisposable
{
    readonly Receiver hub;

    /// <param name="step">Step of the main tutorial that the player has reached. Null if the tutorial is complete.</param>
    public MainPageScene(long? step = null)
    {
        MergeGame.Enter();
        hub = Listen();
        if (step is { } reached) Game.GoToStep(reached);
        else PassTutorial();
    }

    public MergeGame Game { get; } = new(hasScreen: true);

    /// <summary>Watches the current ad to its end or closes it early.</summary>
    public static void Watch(bool toItsEnd)
    {
        var ad = Scene.FindComponents<HouseAd>().Single();
        if (toItsEnd) Play.Wait(ad.seconds + 0.1);
        else ad.Close();
        Play.Wait(0.2);
    }

    public static void Open(Page page)
    {
        Tell(Message.RequestPage, page);
        Play.Frames(2);
    }

    public IEnumerable<object?[]> Heard(Message message) => hub.Of(message);

    public void PassTutorial()
    {
        Game.Tutorial.Complete();
        Play.Frames(3);
    }

    /// <summary>Saves, ends the game as a crash would, and starts it again on the main page.</summary>
    public void Crash()
    {
        Game.Save();
        Game.Crash();
        Play.Wait(2);
        Find("Tutorial").Active = false;
    }

    public void Dispose() => Game.EndWithoutErrors();
}
