using Vrex.UI;
using static Shooter.Tests.BattleScreen;

namespace Shooter.Tests;

/// <summary>Turns the window through several shapes and back while a page is open.</summary>
public class WindowShapeTests
{
    static readonly (int Width, int Height)[] sizes = [(450, 800), (960, 1080), (768, 1024), (1024, 768), (2560, 1080), (450, 800)];

    /// <summary>Checks that every button and panel in sight lies inside the window, and that turning the window leaves nothing behind.</summary>
    static void AssertFitsEveryWindow(string page)
    {
        List<Rectangle[]> places = [];
        foreach (var (width, height) in sizes)
        {
            Resize(width, height);
            var parts = Play.Find("UI").GetAllBelow<Image>().Where(part => part.Object.ActiveInScene && (part.Object.Name is "Panel" or "Keys" || part.Object.Get<Button>() != null)).ToArray();
            places.Add([.. parts.Select(PlaceOf)]);
            foreach (var part in parts)
                Assert.True(PlaceOf(part) is { Min: { X: >= -1, Y: >= -1 }, Max: var max } && max.X <= width + 1 && max.Y <= height + 1,
                    $"{page} at {width} x {height}: {part.Object.Path} is at {PlaceOf(part)}");
        }
        Assert.Equal(places[0], places[^1]);
        Assert.NotEmpty(places[0]);
    }

    static Rectangle PlaceOf(Image part)
    {
        var (area, toWorld) = (part.Transform.Area, part.Transform.ToWorld);
        var corner = Vector2.Round(Vector2.Transform(area.Min, toWorld));
        return new(corner, Vector2.Round(Vector2.Transform(area.Max, toWorld)) - corner);
    }

    [Fact]
    public void EveryPageOfTheLobbyFitsEveryWindow()
    {
        using var game = ShooterGame.InLobby();
        foreach (var page in (ReadOnlySpan<Page>)[Page.GameMode, Page.Equipment, Page.Settings])
        {
            Request(page);
            Play.Wait(0.6);
            AssertFitsEveryWindow($"{page}");
        }
    }

    [Fact]
    public void TheLobbysDoorsNeverHideTheSoldiersFace()
    {
        using var game = ShooterGame.InLobby();
        foreach (var (width, height) in sizes)
        {
            Resize(width, height);
            var unit = ((UnitsLoader)ExtensionsBase.Instance(StaticType.UnitsLoader)!).CurrentUnit!;
            Assert.DoesNotContain(Play.PathsAt(Play.PlaceOf(unit.Transform.Position + Vector3.UnitY * 1.8f)), path => path.Contains("Doors"));
        }
    }

    [Fact]
    public void EveryPageOfABattleFitsEveryWindow()
    {
        using var game = WithIdleBots();
        AssertFitsEveryWindow("Battle");
        Request(Page.ExitMenu);
        Play.Wait(0.6);
        AssertFitsEveryWindow("Pause");
        Request(Page.Battle);
        EndMatch();
        Play.Wait(6);
        AssertFitsEveryWindow("Result");
    }
}
