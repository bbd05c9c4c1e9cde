namespace Hero.Tests;

/// <summary>Base class of tests that start in the menu before the third stage. Each also fails on any logged warning or error.</summary>
public abstract class MenuTest : IDisposable
{
    protected readonly HeroGame game = new(stage: 3);

    public void Dispose() => game.EndWithoutComplaints();

    protected static int Owned => Heroes.All.Count(hero => hero.Bought);

    protected static DataUnitHero HeroNamed(string name) => Heroes.GetItem<DataUnitHero>("units." + name)!;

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
