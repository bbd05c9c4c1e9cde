namespace Farm.Tests;

/// <summary>Base class of tests that start in the garden, in a wide window.</summary>
public abstract class GardenTest : IDisposable
{
    protected readonly FarmGame game = new(hasScreen: true);

    protected GardenTest()
    {
        Resize(1920, 1080);
        FarmGame.Enter();
    }

    /// <summary>Number of seedlings on a plot at its last milestone.</summary>
    protected int LastMilestone => game.Farm.Plants.Reference.Milestones[^1];

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Closes the game, which saves, and restarts it this many hours later.</summary>
    protected void Return(double hours = 0)
    {
        game.Return(hours);
        Resize(1920, 1080);
    }

    /// <summary>Restarts the game without saving. Fails if the game has logged an error or an unexpected warning.</summary>
    protected void Crash()
    {
        Assert.Empty(game.Complaints);
        game.Crash();
        Resize(1920, 1080);
    }

    /// <summary>Returns a component of the object with this path, even if the object is hidden.</summary>
    protected static T Part<T>(string path) where T : class => Thing(path).Get<T>()!;

    /// <summary>Returns the text of the label with this path, even if the label is hidden.</summary>
    protected static string TextOf(string path) => Part<Label>(path).Text;

    /// <summary>Returns a plot on the screen by its number, from 0 to 8.</summary>
    protected static ItemSlot Slot(int number) => Part<ItemSlot>($"Garden/Plots/Slot_{number}");

    /// <summary>Returns the position of a plot in the window.</summary>
    protected static Vector2 PlaceOf(int plot) => Play.MiddleOf(Slot(plot).Object);

    /// <summary>Taps a plot, after a pause in which the previous tap has ended.</summary>
    protected static void TapPlot(int number)
    {
        Play.Wait(0.25);
        Play.Tap(PlaceOf(number));
    }

    /// <summary>Starts to record messages of one type. Returns a function that gives the parameters of each one recorded so far.</summary>
    protected static Func<List<object?[]>> Listen(Message message)
    {
        var receiver = Windows.Listen();
        return () => receiver.Of(message);
    }

    /// <summary>Completes the tutorial, and prevents requests for a rating.</summary>
    protected void Graduate()
    {
        game.Get<DataBool>(ReferenceType.Bools, "bools.rateUs").Set(true);
        game.GoToStep();
        Play.Wait(2.5);
    }

    /// <summary>Completes the tutorial and fills all nine plots. They are automated and have passed every milestone.</summary>
    protected void FillGarden()
    {
        Graduate();
        string[] plants = ["carrot", "leek", "corn", "aubergwin", "pumpkinSnail", "pineappleOwl", "bambooPiper", "teaRose", "fruitDragon"];
        foreach (var (number, plant) in plants.Index()) game.Plant(number, LastMilestone, automated: true, plant);
    }
}
