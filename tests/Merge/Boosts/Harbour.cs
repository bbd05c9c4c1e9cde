namespace Merge.Tests;

/// <summary>The game on its main page, for tests that play with the windows above it.</summary>
public sealed class Harbour : IDisposable
{
    readonly Receiver hub;

    /// <param name="step">How far the player has come in the tutorial; usually to its end.</param>
    public Harbour(long? step = null)
    {
        MergeGame.Enter();
        hub = Listen();
        if (step is { } reached) Game.GoToStep(reached);
        else PassTutorial();
    }

    public MergeGame Game { get; } = new(hasScreen: true);

    /// <summary>Watches the ad that is on, or leaves it early.</summary>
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

    /// <summary>Ends the game as a crash does, after its last save, and goes back to the main page.</summary>
    public void Crash()
    {
        Game.Save();
        Game.Crash();
        Play.Wait(2);
        Find("Tutorial").Active = false;
    }

    public void Dispose() => Game.EndWithoutErrors();
}
