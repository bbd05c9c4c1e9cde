/*
 * Checks toggles, buttons, sliders and drop-down lists by simulated taps and drags on scenes
 * written as JSON. A Play holds the scene files, opens one by name and is disposed at the end of
 * the test; its static methods then find objects, move the pointer and run frames. Tests observe
 * the outcome through listeners added to the widgets, through widget properties and through what
 * can still be found in the scene.
 */
namespace Engine.Tests;

public class ControlTests
{
    /// <summary>
    /// Widgets refer to others by path, and "Panel/Blue:Toggle.Destroy" names an object, a
    /// component and a method to call on a click. Red starts checked, and the slider starts in the
    /// middle of its range.
    /// </summary>
    const string Panel = """
        { "children": [{ "name": "Panel", "Canvas": {}, "ToggleGroup": {}, "children": [
            { "name": "Red", "rect": { "offset": [-200, 0], "size": 100 }, "ColorBox": {},
                "Toggle": { "group": "Panel", "checked": true, "mark": "Panel/Red/Mark" }, "children": [{ "name": "Mark" }] },
            { "name": "Blue", "rect": { "offset": [200, 0], "size": 100 }, "ColorBox": {}, "Toggle": { "group": "Panel" } },
            { "name": "Buy", "rect": { "offset": [0, -300], "size": 100 }, "Image": {}, "Button": { "clicked": "Panel/Blue:Toggle.Destroy" } },
            { "name": "Volume", "rect": { "offset": [0, 300], "size": [400, 50] }, "ColorBox": {},
                "Slider": { "value": 5, "max": 10, "handle": "Panel/Volume/Handle" }, "children": [{ "name": "Handle", "rect": { "size": 50 } }] }] }] }
        """;

    static Play OpenPanel()
    {
        var play = new Play(("panel.json", Panel));
        Play.Open("panel");
        return play;
    }

    [Fact]
    public void OneToggleOfAGroupIsOnAndOnlyChangesAreReported()
    {
        using var play = OpenPanel();
        var (red, blue) = (Play.Find("Red").Get<Toggle>()!, Play.Find("Blue").Get<Toggle>()!);
        var told = new List<string>();
        red.Changed.Add(on => told.Add($"red {on}"));
        blue.Changed.Add(on => told.Add($"blue {on}"));

        // Red is on already and its group does not allow all toggles to be off, so this tap
        // changes and reports nothing. The second tap on Blue is the same case.
        Play.Tap("Red");
        Assert.True(red.Checked);
        Play.Tap("Blue");
        Play.Tap("Blue");
        // The toggle that goes off reports before the one that goes on.
        Assert.Equal(["red False", "blue True"], told);
        // Red's mark can no longer be found once Red is off.
        Assert.Null(Scene.Find("Mark"));

        blue.Group!.CanAllBeOff = true;
        Play.Tap("Blue");
        Assert.False(red.Checked || blue.Checked);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void ADisabledButtonIsGreyAndDoesNothing()
    {
        using var play = OpenPanel();
        var button = Play.Find("Buy").Get<Button>()!;
        var clicks = 0;
        button.Clicked.Add(() => clicks++);
        button.Interactable = false;
        Play.Tap("Buy");
        Assert.Equal((0, true), (clicks, button.Background!.Greyed));

        button.Interactable = true;
        button.Clicked.Clear(); // takes away what code has added, not what the content names
        // The listener is gone, so the count stays at 0, but the action named in the content still
        // runs and destroys Blue's toggle. This tells the two kinds of handlers apart.
        Play.Tap("Buy");
        Assert.Equal((0, false), (clicks, button.Background.Greyed));
        Assert.Null(Play.Find("Blue").Get<Toggle>());
    }

    [Fact]
    public void ASliderFollowsThePointerAndStopsAtItsEnds()
    {
        using var play = OpenPanel();
        var slider = Play.Find("Volume").Get<Slider>()!;
        var told = new List<float>();
        slider.Changed.Add(told.Add);
        var middle = Play.MiddleOf("Handle");
        Assert.Equal(Play.MiddleOf("Volume"), middle);

        // The track is 400 wide for values from 0 to 10, so 100 to the right adds 2.5 to the
        // initial 5. The 30 upwards must have no effect, and the single entry shows that letting
        // go reports nothing further.
        Play.Drag(middle, middle + new Vector2(100, 30), frames: 1);
        Assert.Equal([7.5f], told);
        Assert.Equal(middle + new Vector2(100, 0), Play.MiddleOf("Handle"));
        Play.Drag(middle, middle + new Vector2(900, 0), frames: 2);
        // 900 to the right is far beyond the end of the track, so the value stops at the maximum.
        Assert.Equal(10, slider.Value);
    }

    [Fact]
    public void ADropDownListClosesAfterAChoiceOrAPressElsewhere()
    {
        using var play = new Play(
            ("row.json", """{ "rect": { "size": [300, 60] }, "ColorBox": {}, "Button": {}, "Label": {} }"""),
            ("scene.json", """
                { "children": [{ "name": "Canvas", "Canvas": {}, "children": [
                    { "name": "Language", "rect": { "size": [300, 60] }, "ColorBox": {}, "Label": {},
                        "DropDown": { "choices": ["English", "Deutsch"], "label": "Canvas/Language", "list": "Canvas/Language/List", "row": "row" },
                        "children": [{ "name": "List", "rect": { "at": "bottom", "pivot": [0.5, 1], "size": [300, 120] }, "Column": {} }] }] }] }
                """));
        Play.Open("scene");
        var language = Play.Find("Language");
        string[] Rows() => [.. Play.Find("List").GetAllBelow<Label>().Select(label => label.Text)];

        Play.Tap("Language");
        // Gives the column a frame to place the new rows before one of them is tapped.
        Play.Frames(1);
        Assert.Equal(["English", "Deutsch"], Rows());
        // The list hangs from the button's lower edge. Button and rows are 60 high, so the first
        // row's middle lies 60 below the button's middle and the second one's 120 below, which is
        // "Deutsch".
        Play.Tap(Play.MiddleOf("Language") - new Vector2(0, 120));
        Play.Frames(1);
        Assert.Equal((1, "Deutsch", null), (language.Get<DropDown>()!.Index, language.Get<Label>()!.Text, Scene.Find("List")));

        Play.Tap("Language");
        // A press in the window's corner hits neither list nor button and closes the list without
        // choosing anything.
        Play.Tap(Vector2.Zero);
        Assert.Null(Scene.Find("List"));
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void AnOpenedListStaysInsideTheWindow()
    {
        using var play = new Play(
            ("row.json", """{ "rect": { "size": [300, 60] }, "ColorBox": {}, "Button": {}, "Label": {} }"""),
            ("scene.json", """
                { "children": [{ "name": "Canvas", "Canvas": {}, "children": [
                    { "name": "Size", "rect": { "at": "bottom", "offset": [0, 100], "size": [300, 60] }, "ColorBox": {},
                        "DropDown": { "choices": ["1", "2", "3", "4", "5"], "list": "Canvas/Size/List", "row": "row" },
                        "children": [{ "name": "List", "rect": { "at": "bottom", "pivot": [0.5, 1], "size": [300, 0] }, "Column": {}, "SizeFitter": { "height": true } }] }] }] }
                """));
        Play.Open("scene");
        // The list is opened twice because moving it into the window must not add up: the second
        // opening has to end in the same place.
        for (var i = 0; i < 2; i++)
        {
            Play.Tap("Size");
            Play.Frames(1);
            var list = Play.Find("List").Transform;
            // Five rows of 60 make 300 units, more than there is room for below a button with an
            // offset of 100. The list is therefore pushed up until its lower edge touches the
            // window's edge at 0, and keeps its full height.
            Assert.Equal((0, 300), (list.PointToWorld(new(list.Area.Min, 0)).Y, list.Size.Y));
            Play.Tap(new Vector2(1000, 1900));
        }
        Assert.Empty(play.Errors);
    }
}
