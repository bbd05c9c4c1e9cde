using Gallery;

namespace Framework.Tests.Gallery;

public class GalleryTests
{
    const string Paper = "Canvas/Panel/Paper/";

    public static TheoryData<string> Scenes => [.. GalleryScenes.Scenes];

    static Play Open(string scene)
    {
        var play = new Play();
        GalleryScenes.Open();
        GalleryScenes.Show(scene);
        Play.Frames(3);
        return play;
    }

    static string Read(string label) => Play.Find(Paper + label).Get<Label>()!.Text;

    [Theory]
    [MemberData(nameof(Scenes))]
    public void EachGallerySceneRunsWithoutErrors(string scene)
    {
        using var play = Open(scene);
        Play.Wait(1);
        Assert.True(Camera.Main != null || Scene.Find("Canvas/Panel/Paper") != null);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void A600PersonCrowdNeedsFewDrawCallsAndAllocatesNoMemory()
    {
        using var play = Open("town");
        Play.Wait(1);
        var runner = Resources.Load<Mesh>("Models/People/runner");
        var people = Scene.FindComponents<MeshView>().FindAll(view => view.Mesh == runner);
        var seen = Camera.Main!.Meshes.Opaque;
        seen.Sort();

        Assert.Equal(600, people.Count);
        Assert.Equal(people.Count(view => view.IsSeen), seen.Runs.ToArray().Where(run => run.Kind.Mesh == runner || run.Kind.Mesh == runner!.LowDetail).Sum(run => run.Count));
        Assert.InRange(seen.Runs.Length, 10, 25);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play.Frames(100);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100 * 100);
    }

    [Fact]
    public void ButtonsMoveDownWhenPressedAndDisabledOnesDoNothing()
    {
        using var play = Open("buttons");
        var label = Play.Find(Paper + "Colours/Shop/Label").Transform;
        var rest = label.Offset;
        Play.Press(Play.MiddleOf(Paper + "Colours/Shop"));
        Assert.InRange(label.Offset.Y, float.MinValue, rest.Y - 1);
        Play.Release();
        Assert.Equal((rest, "1"), (label.Offset, Read("States/Count")));

        Play.Tap(Paper + "Colours/Disabled");
        Play.Tap(Paper + "Colours/Bin");
        Assert.Equal("2", Read("States/Count"));
    }

    [Fact]
    public void SlidersSwitchesAndTabsReactToThePlayer()
    {
        using var play = Open("controls");
        Play.Drag(Paper + "Volume/Slider/Track/Way/Knob", Paper + "Volume/Value");
        Assert.Equal("100%", Read("Volume/Value"));
        Play.Tap(Paper + "Switches/Sound");
        Assert.Equal("off", Read("Switches/State"));
        Play.Tap(Paper + "Tabs/Ranks");
        Assert.Null(Scene.Find(Paper + "Tabs/Gifts/On"));
    }

    [Fact]
    public void DraggedShipsSwapPlacesOrReturnIfDroppedElsewhere()
    {
        using var play = Open("dragging");
        var ship = Play.Find(Paper + "Board/Berth1/Ship").Transform;
        Play.Drag(Paper + "Board/Berth1", Paper + "Board/Berth2");
        Play.Wait(0.5);
        Assert.Equal(("Berth2", Vector2.Zero), (ship.Parent!.Object.Name, ship.Offset));
        Assert.NotNull(Scene.Find(Paper + "Board/Berth1/Ship"));

        Play.Drag(Paper + "Board/Berth2", "Canvas/Panel/Title");
        Play.Wait(0.5);
        Assert.Equal(("Berth2", Vector2.Zero), (ship.Parent!.Object.Name, ship.Offset));
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void EveryOfferOfTheSampleShopCanBeBoughtAndUsed()
    {
        const string List = Paper + "View/List/";
        using var play = Open("economy");
        Play.Wait(2);
        string State(string offer) => Read($"View/List/{offer}/State");
        void Take(string offer)
        {
            Play.Find($"{List}{offer}/Act").Get<Button>()!.OnPointerClick(default);
            Play.Wait(0.5);
        }

        Take("A lantern");
        Assert.Equal(("You have 1 lanterns", "90 gold   10 gems   rank 1"), (State("A lantern"), Read("Purse")));

        Take("Hire sailors");
        Take("A sailor, always dearer");
        Take("A sailor, always dearer");
        Assert.Equal("2 of 2, grade 0", State("Hire sailors"));
        Take("Hire sailors");
        Assert.Equal(("2 of 5, grade 1", "97 gold   10 gems   rank 1"), (State("Hire sailors"), Read("Purse")));

        Take("Fair wind");
        Assert.StartsWith("Earning +100% for", State("Fair wind"));
        Clock.SetNow(Clock.Now.AddSeconds(10));
        Play.Wait(0.5);
        Assert.Equal("Has run out", State("Fair wind"));

        Take("A chest");
        Assert.Contains("Found", State("A chest"));
        foreach (var offer in Play.Find(List.TrimEnd('/')).GetAllBelow<Offer>()) Take(offer.Object.Name);
        // The time warp can't be bought, because the board earns nothing here.
        Assert.Equal(["Can't buy 'timeWarps.minute'"], play.Errors);
    }
}
