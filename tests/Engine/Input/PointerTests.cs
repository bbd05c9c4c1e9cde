/*
 * Checks which objects receive pointer events and in which order. The components Witness and Box
 * add a line such as "Left down" to the shared list `told` for the events they record. A test
 * opens a scene, moves and presses the pointer through Play or InputState, and compares the list.
 * Tests clear it whenever earlier lines would disturb the comparison. Further tests cover clicks
 * that return to the game after a loss of focus or a cover, and the order in which overlapping
 * widgets are hit.
 */
namespace Engine.Tests;

public class PointerTests
{
    /// <summary>
    /// Static because the scene creates the components from their names in the JSON, so a test
    /// cannot hand them a list. xUnit runs the tests of one class one after another, so they do not
    /// mix their lines.
    /// </summary>
    static readonly List<string> told = [];

    /// <summary>Records all pointer events of its object.</summary>
    public class Witness : Component, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
    {
        public void OnPointerDown(PointerEvent pointer) => Tell("down");
        public void OnPointerUp(PointerEvent pointer) => Tell("up");
        public void OnPointerClick(PointerEvent pointer) => Tell("click");
        public void OnPointerEnter(PointerEvent pointer) => Tell("enter");
        public void OnPointerExit(PointerEvent pointer) => Tell("exit");
        protected void Tell(string what) => told.Add($"{Object.Name} {what}");
    }

    public class Box : Witness, IBeginDrag, IDrag, IEndDrag, IDrop
    {
        public void OnBeginDrag(PointerEvent pointer) => Tell("begin");
        /// <summary>
        /// Follows the pointer by adding up its steps. It records nothing, since the number of
        /// lines would depend on the number of moves.
        /// </summary>
        public void OnDrag(PointerEvent pointer) => Transform.Position += new Vector3(pointer.Delta, 0);
        public void OnEndDrag(PointerEvent pointer) => Tell("end");
        public void OnDrop(PointerEvent pointer) => Tell($"takes {pointer.Dragged?.Name}");
    }

    /// <summary>Two boxes, covered by widgets that do not catch the pointer.</summary>
    const string Quay = """
        { "children": [{ "name": "Quay", "Canvas": {}, "PointerTests.Witness": {}, "children": [
            { "name": "Left", "rect": { "offset": [-300, 0], "size": 200 }, "Box": {}, "ColorBox": {}, "children": [
                { "name": "Lid", "rect": { "size": [300, 50] }, "ColorBox": {} }] },
            { "name": "Right", "rect": { "offset": [300, 0], "size": 200 }, "Box": {}, "ColorBox": {} },
            { "name": "Crane", "rect": { "fill": true }, "children": [
                { "name": "Glass", "rect": { "fill": true }, "ColorBox": { "catchesPointer": false } },
                { "name": "Ghost", "rect": { "fill": true }, "WidgetGroup": { "takesPointer": false }, "ColorBox": {} },
                { "name": "Hole", "rect": { "offset": [0, 500], "size": 10 }, "Mask": {}, "children": [{ "name": "Cut", "rect": { "size": 2000 }, "ColorBox": {} }] },
                { "name": "Off", "active": false, "rect": { "fill": true }, "ColorBox": {} }] }] }] }
        """;

    static Play OpenQuay()
    {
        var play = new Play(("quay.json", Quay));
        Play.Open("quay");
        // Drops what the opening itself or an earlier test has recorded. The caller must dispose
        // the returned Play.
        told.Clear();
        return play;
    }

    [Fact]
    public void APressGoesToTheNearestParentThatHandlesItAndPassesThroughWidgetsThatDoNotCatchIt()
    {
        using var play = OpenQuay();
        // The lid reaches 150 from the middle and the box only 100, so 140 hits the lid alone. It
        // handles no events, and its parent Left gets them.
        Play.Tap(Play.MiddleOf("Lid") + new Vector2(140, 0)); // beyond the box, on its child
        Assert.Equal(["Left enter", "Left down", "Left up", "Left click"], told);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void ADropIsReportedBeforeTheEndOfTheDragAndIsNoClick()
    {
        using var play = OpenQuay();
        Play.Drag("Left", "Right");
        // Left gets "up" before Right gets the drop, and "end" comes last, so a drop handler still
        // finds the dragged object in the event. "Left click" is missing although Left was pressed
        // and released.
        Assert.Equal(["Left enter", "Left down", "Left begin", "Left exit", "Right enter", "Left up", "Right takes Left", "Left end"], told);
        // The steps added in OnDrag sum up to the whole way between the boxes.
        Assert.Equal(Play.MiddleOf("Right"), Play.MiddleOf("Left"));
    }

    public static TheoryData<string, Action> Interruptions => new()
    {
        { "another window takes the focus", () => Game.Focus(false) },
        { "an ad covers the game", () => Game.IsCovered = true },
    };

    /// <summary>
    /// The rows contain delegates, which xUnit cannot serialize, so they are enumerated only when
    /// the test runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Interruptions), DisableDiscoveryEnumeration = true)]
    public void ADragThatThePlayerHasNotEndedHimselfIsNoDrop(string moment, Action interrupt)
    {
        // The text only names the case in the test results.
        _ = moment;
        using var play = OpenQuay();
        Play.Press(Play.MiddleOf("Left"));
        Play.MoveTo(Play.MiddleOf("Right"));
        // Leaves only the lines that the interruption causes.
        told.Clear();
        interrupt();
        Play.Frames(3);
        // The pointer is over Right, yet "Right takes Left" is missing. The drag still ends, so a
        // handler can clean up.
        Assert.Equal(["Left up", "Left end"], told);
        Assert.False(InputState.IsPressed);
    }

    [Fact]
    public void AnObjectThatWasHiddenMeanwhileIsDraggedNoFurther()
    {
        using var play = OpenQuay();
        var box = Play.Find("Left");
        Play.Press(Play.MiddleOf("Left"));
        Play.MoveTo(Play.MiddleOf("Left") + new Vector2(100, 0));
        // Taken after the drag has moved the box, so the comparison shows that the later move to
        // Right adds nothing.
        var place = box.Transform.Position;
        box.Active = false;
        Play.MoveTo(Play.MiddleOf("Right"));
        Play.Release();
        Assert.Equal(place, box.Transform.Position);
        // The hidden object is still told the end of its drag.
        Assert.Equal("Left end", told[^1]);
    }

    [Fact]
    public void AQuickSwipeThereAndBackReachesEverythingOnItsWayEvenWithinOneFrame()
    {
        using var play = OpenQuay();
        var start = new Vector2(5, Play.MiddleOf("Left").Y);
        Play.Press(start);
        // The two moves follow each other without a frame between them. Checking only the final
        // position would find the pointer where it started and miss both boxes.
        InputState.Move(start with { X = Display.Size.X - 5 });
        InputState.Move(start);
        Play.Release();
        // Except is a set operation: it removes the lines of Quay and keeps the first of equal
        // lines. Events of the way back have the same text and add nothing to the four.
        Assert.Equal(["Left enter", "Left exit", "Right enter", "Right exit"], told.Where(line => line.EndsWith("enter") || line.EndsWith("exit")).Except(["Quay enter", "Quay exit"]));
    }

    /// <summary>A click on the world, or on a button that fills the window, would otherwise be a move in a round that continues at that moment.</summary>
    [Theory]
    [InlineData(true, "Buy")]
    [InlineData(false, "World Buy World")]
    public void TheClickThatReturnsToARoundOnlyReachesButtonsButNotThatToAMenu(bool isRound, string reached)
    {
        using var play = new Play(("scene.json", """
            { "children": [{ "name": "Canvas", "Canvas": {}, "children": [
                { "name": "World", "rect": { "fill": true }, "PointerTests.Witness": {}, "ColorBox": {}, "Button": {} },
                { "name": "Buy", "rect": { "size": [200, 80] }, "ColorBox": {}, "Button": {} }] }] }
            """));
        Play.Open("scene");
        told.Clear();
        // Buy has no Witness, so its line comes from the button itself.
        Play.Find("Buy").Get<Button>()!.Clicked.Add(() => told.Add("Buy click"));
        // A round runs and pauses when the focus is lost; a menu has the clock paused already.
        Clock.PausesWithoutFocus = isRound;
        Clock.IsPaused = !isRound;
        // The corner hits only World, the middle hits Buy. Focus is lost and regained before each
        // tap, so each is the click that returns.
        foreach (var place in (Vector2[])[new(5, 5), Display.Size / 2, new(5, 5)])
        {
            Game.Focus(false);
            Play.Wait(1);
            Game.Focus(true);
            Play.Tap(place);
        }
        // World has a Button as well but fills the window, so in a round its clicks are held back
        // like those on the world.
        Assert.Equal(reached, string.Join(' ', told.Where(line => line.EndsWith("click")).Select(line => line.Split(' ')[0])));

        told.Clear();
        // Without another loss of focus the same tap counts, in a round as in a menu.
        Play.Tap(new Vector2(5, 5));
        Assert.Contains("World click", told);
    }

    /// <summary>An ad may also end by itself soon after a click on it. The next click then counts.</summary>
    [Theory, InlineData(0, false), InlineData(2, true)]
    public void TheSecondHalfOfADoubleClickThatClosesANoticeDoesNotReachTheRound(int framesLater, bool counts)
    {
        using var play = OpenQuay();
        Clock.PausesWithoutFocus = true;
        Game.IsCovered = true;
        Play.Wait(1);
        // Lands while the game is covered, as the first half of a possible double click.
        Play.Tap(Play.MiddleOf("Left"));
        Play.Frames(framesLater);
        Game.IsCovered = false;
        // The first tap counts only if two frames passed before the cover went; the second tap
        // counts in both cases.
        foreach (var isClick in (bool[])[counts, true])
        {
            told.Clear();
            Play.Tap(Play.MiddleOf("Left"));
            Assert.Equal(isClick, told.Contains("Left click"));
        }
    }

    [Fact]
    public void APressIsNoClickIfThePointerLeavesTheObjectOrTheObjectGoes()
    {
        using var play = OpenQuay();
        Play.Press(Play.MiddleOf("Right"));
        // The object goes between press and release, so there is nothing left to click.
        Play.Find("Right").Destroy();
        Play.Release();
        Assert.DoesNotContain("Right click", told);
        told.Clear();

        Play.Press(Play.MiddleOf("Left"));
        Play.Find("Left").Get<Box>()!.Enabled = false;
        Play.MoveTo(new(10, 10));
        Play.Release();
        // Looks at all objects, because Quay, the parent of Left, handles clicks too and must not
        // receive this one instead.
        Assert.DoesNotContain(told, line => line.EndsWith("click"));
    }

    [Fact]
    public void AHigherDrawingLayerCoversLaterSiblingsAndAHigherCanvasCoversAll()
    {
        using var play = new Play(("scene.json", """
            { "children": [
                { "name": "Top", "Canvas": { "level": 1 }, "children": [{ "name": "A", "rect": { "size": 10 }, "ColorBox": {} }] },
                { "name": "Base", "Canvas": {}, "children": [
                    { "name": "Row", "DrawingLayer": { "level": 5 }, "children": [
                        { "name": "B", "rect": { "size": 100 }, "ColorBox": {} },
                        { "name": "C", "rect": { "size": 100 }, "DrawingLayer": { "level": -1 }, "ColorBox": {} }] },
                    { "name": "D", "rect": { "size": 100 }, "ColorBox": {} }] }] }
            """));
        Play.Open("scene");
        var middle = Display.Size / 2;
        // A comes first because its canvas has level 1. C has its own level -1, which is not added
        // to the 5 of Row: a sum of 4 would put it above D.
        Assert.Equal(["Top/A", "Base/Row/B", "Base/D", "Base/Row/C"], Play.PathsAt(middle));
        Assert.Equal("A", WidgetRenderer.HitTest(middle)!.Name);
        // A reaches only 5 from the middle, so 20 aside B is on top.
        Assert.Equal("B", WidgetRenderer.HitTest(middle + new Vector2(20, 0))!.Name);
    }
}
