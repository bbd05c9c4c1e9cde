namespace Hero.Tests;

/// <summary>A player in the menu before the third stage. Whatever he does there, the log has no complaint.</summary>
public abstract class MenuTest : IDisposable
{
    protected readonly HeroGame game = new(stage: 3);

    public void Dispose()
    {
        string[] complaints = [.. game.Complaints];
        game.Dispose();
        Assert.Empty(complaints);
    }

    protected static int Owned => Heroes.All.Count(hero => hero.Bought);

    protected static SceneObject Find(string path) => Play.Find("UI/Windows/" + path);
    protected static bool Shows(string path) => Scene.Find("UI/Windows/" + path) != null;
    protected static string Text(string path) => Find(path).Get<Label>()!.Text;
    protected static DataUnitHero HeroNamed(string name) => Heroes.GetItem<DataUnitHero>("units." + name)!;

    /// <summary>And waits for what the tap brings.</summary>
    protected static void Tap(string path)
    {
        Play.Tap("UI/Windows/" + path);
        Play.Wait(0.5);
    }

    protected static void Escape()
    {
        Play.Strike(Key.Escape);
        Play.Wait(0.5);
    }

    protected static void OwnAllBut(params string[] missing)
    {
        foreach (var hero in Heroes.All.Except(missing.Select(HeroNamed))) hero.Bought = true;
    }

    protected static void TurnWide()
    {
        Display.Size = new(1920, 1080);
        Play.Wait(0.5);
    }
}
