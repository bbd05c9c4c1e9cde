namespace Farm.Tests;

/// <summary>The farm on a wide screen, past its first page.</summary>
public abstract class GardenTest : IDisposable
{
    protected readonly FarmGame game = new(hasScreen: true);

    protected GardenTest()
    {
        Resize(1920, 1080);
        FarmGame.Enter();
    }

    protected int LastMilestone => game.Farm.Plants.Reference.Milestones[^1];

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Return(double hours = 0)
    {
        game.Return(hours);
        Resize(1920, 1080);
    }

    protected void Crash()
    {
        Assert.Empty(game.Complaints);
        game.Crash();
        Resize(1920, 1080);
    }

    /// <summary>Also what is hidden.</summary>
    protected static T Part<T>(string path) where T : class => Thing(path).Get<T>()!;
    protected static string TextOf(string path) => Part<Label>(path).Text;

    protected static ItemSlot Slot(int number) => Part<ItemSlot>($"Garden/Plots/Slot_{number}");
    protected static Vector2 PlaceOf(int plot) => Play.MiddleOf(Slot(plot).Object);

    protected static void TapPlot(int number)
    {
        Play.Wait(0.25);
        Play.Tap(PlaceOf(number));
    }

    /// <summary>Gives the parameters of each such message from now on.</summary>
    protected static Func<List<object?[]>> Listen(Message message)
    {
        var receiver = Windows.Listen();
        return () => receiver.Of(message);
    }

    /// <summary>A player past the tutorial, whom nobody asks for a rating.</summary>
    protected void Graduate()
    {
        game.Get<DataBool>(ReferenceType.Bools, "bools.rateUs").Set(true);
        game.GoToStep();
        Play.Wait(2.5);
    }

    /// <summary>All plots have the densest of their plants, work by themselves and have passed every milestone.</summary>
    protected void FillGarden()
    {
        Graduate();
        string[] plants = ["carrot", "leek", "corn", "aubergwin", "pumpkinSnail", "pineappleOwl", "bambooPiper", "teaRose", "fruitDragon"];
        foreach (var (number, plant) in plants.Index()) game.Plant(number, LastMilestone, automated: true, plant);
    }
}
