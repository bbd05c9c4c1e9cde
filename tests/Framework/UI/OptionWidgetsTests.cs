using Vrex;

namespace Framework.Tests.UI;

public sealed class OptionWidgetsTests : IDisposable
{
    readonly Play play = new Play().WithSaves();
    readonly UIMain hub;
    readonly Receiver others = new();

    /// <summary>Creates the data services of the start scene, without its windows.</summary>
    public OptionWidgetsTests()
    {
        ContentFolder.MountCommon();
        hub = new SceneObject("UI").Add<UIMain>(hub => (hub.mode, hub.pathToLoading) = (UIInstantiateMode.None, "none"));
        foreach (var service in new[] { "Files", "ReferencesContainer", "Profile" }) Resources.Load<Template>($"SystemInstantiator/{service}")!.Create();
        Play.Wait(1);
        hub.AddSubscriber(others);
    }

    static DataBool Sound => ExtensionsBase.GetData<DataBool>(ReferenceType.Bools, "bools.settings.sound")!;

    public void Dispose() => play.Dispose();

    [Fact]
    public void AnOptionShownByManyWidgetsIsReportedOncePerChange()
    {
        var thing = new SceneObject("Sound");
        var toggle = thing.Add<Toggle>();
        var slider = thing.Add<Slider>();
        var button = thing.Add<Button>();
        var label = thing.Add<Label>();
        thing.Add<UIToggle>(all =>
        {
            all.toggle = toggle;
            all.slider = slider;
            all.button = button;
            all.targetTextContainer = label;
            all.message = Message.SetSound;
        });
        Play.Frames(1);
        Assert.Equal((true, 1, "On"), (toggle.Checked, slider.Value, label.Text));

        button.Clicked.Send();
        Assert.Equal((false, false, 0, "Off"), (Sound.Value, toggle.Checked, slider.Value, label.Text));
        slider.Value = 0.4f;
        slider.Value = 0.6f;
        Assert.Equal((true, true, 1), (Sound.Value, toggle.Checked, slider.Value));
        toggle.Checked = false;
        Assert.False(Sound.Value);
        Assert.Equal([false, true, false], others.Heard.Where(heard => heard.Message == Message.SetSound).Select(heard => heard.Parameters.Get<bool>(0)));

        Sound.Set(true);
        Assert.Equal((true, 1, "On"), (toggle.Checked, slider.Value, label.Text));
        Assert.Equal(3, others.Heard.Count(heard => heard.Message == Message.SetSound));
    }

    [Fact]
    public void ToggleGroupsWithDifferentParametersAreSavedSeparately()
    {
        SlotToggles.Of(slot: 0).toggles[2].Checked = true;
        SlotToggles.Of(slot: 1).toggles[1].Checked = true;
        Assert.True(SlotToggles.Of(slot: 0).toggles[2].Checked);
        Assert.True(SlotToggles.Of(slot: 1).toggles[1].Checked);
    }

    [Fact]
    public void AToggleGroupCanReloadItsSavedChoice()
    {
        var container = SlotToggles.Of(slot: 0);
        container.StartRoutine(container.LoadRoutine());
        var stored = new SaveInt(SaveKey.Slot, 0);
        stored.SetDepth(new SaveInt(SaveKey.Weapon, 2));
        stored.Save();
        Assert.True(container.toggles[0].Checked);
        Play.Frames(1);
        Assert.True(container.toggles[2].Checked);
    }

    sealed class SlotToggles : ToggleContainer
    {
        public static SlotToggles Of(int slot)
        {
            var group = new SceneObject("Slot");
            for (var i = 0; i < 3; i++) new SceneObject($"{i}", group.Transform).Add<Toggle>().Object.Add<ToggleReactor>();
            var container = group.Add<SlotToggles>(made => (made.parameter = new SaveInt(SaveKey.Slot, slot)).SetDepth(new SaveInt(SaveKey.Weapon, 0)));
            Play.Frames(1);
            return container;
        }
    }

    [Theory]
    [InlineData(7, 2)]
    [InlineData(-1, 0)]
    [InlineData(1, 1)]
    public void AToggleGroupStartsWithTheSavedChoice(int stored, int chosen)
    {
        SaveKey.Skin.Set(stored);
        var group = new SceneObject("Skins");
        for (var i = 0; i < 3; i++)
        {
            var toggle = new SceneObject($"{i}", group.Transform);
            toggle.Add<Toggle>();
            toggle.Add<ToggleReactor>();
        }
        group.Add<ToggleContainer>(container => (container.saveKey, container.message) = (SaveKey.Skin, Message.SkinSet));
        Play.Frames(1);

        Assert.Equal(chosen, SaveKey.Skin.Get(0));
        Assert.Equal($"{chosen}", Assert.Single(group.GetAllBelow<Toggle>(), toggle => toggle.Checked).Object.Name);
        Assert.Equal(chosen, others.Heard.Last(heard => heard.Message == Message.SkinSet).Parameters.Get<int>(0));
    }

    [Fact]
    public void ATimedCaptionDisappearsWithoutClosingThePage()
    {
        hub.Reaction(Message.RequestPage, [Page.Shop]);
        var panel = new SceneObject("Caption");
        var body = new SceneObject("Body", panel.Transform);
        var text = body.Add<Label>();
        panel.Add<PanelSimpleShow>(caption =>
        {
            caption.selfRect = body.Transform;
            caption.caption = text;
            caption.useHideRoutine = true;
        });
        Assert.False(body.Active);

        hub.Reaction(Message.ShowSimplePanel, [3, "2/4"]);
        Play.Wait(2);
        hub.Reaction(Message.ShowSimplePanel, [3, "3/4"]);
        Play.Wait(2);
        Assert.True(body.Active);
        Assert.Equal("3/4", text.Text);
        Play.Wait(1.1);
        Assert.False(body.Active);
        Assert.Equal(Page.Shop, hub.CurrentPage);

        panel.Get<PanelSimpleShow>()!.HidePanel();
        Assert.Equal(Page.Base, hub.CurrentPage);
    }

    [Fact]
    public void ACanvasFollowsTheSafeAreaAndTheShapeOfTheScreen()
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        var area = new SceneObject("Area", canvas.Transform);
        area.Transform.AnchorMin = Vector2.Zero;
        area.Transform.AnchorMax = Vector2.One;
        Display.SafeArea = new(0, 80, 1080, 1840);
        var helper = area.Add<CanvasMonoHelper>(helper => helper.canvasScaler = canvas);
        Play.Frames(2);
        Assert.Equal((0, -108f), (helper.Width, helper.Height));

        Display.Size = new(1920, 1080);
        Display.SafeArea = default;
        Play.Frames(1);
        Assert.Equal(new Vector2(1920, 1080), helper.ReferenceResolution);
        Assert.Equal(0, helper.Height);
    }

    [Fact]
    public void GridCellsFillTheWidth()
    {
        var thing = new SceneObject("Grid");
        thing.Transform.Size = new(1000, 600);
        var grid = thing.Add<Grid>(grid =>
        {
            grid.Padding = new(10, 0, 10, 0);
            grid.Spacing = new(20);
            grid.Columns = 4;
        });
        thing.Add<GridAutoLayout>(layout => layout.gridLayout = grid);
        Play.Frames(1);
        Assert.Equal(new Vector2(225), grid.CellSize);
    }
}
