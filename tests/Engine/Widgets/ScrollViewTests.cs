/*
 * Checks dragging, gliding, springing back and programmatic scrolling of a ScrollView. OpenList
 * builds a column of rows in a view 500 units high and hands the Play to the caller, who has to
 * dispose it. The tests then move the pointer or set a position, run frames and compare either
 * NormalizedPosition, which is 1 at the top and 0 at the bottom, or the places of single rows.
 * With the default 20 rows the content is 2000 high, so the full range is 1500 units.
 */
namespace Engine.Tests;

public class ScrollViewTests
{
    /// <summary>Opens a list with rows that are 100 units high, in a view of 500 units.</summary>
    static ScrollView OpenList(out Play play, int rows = 20)
    {
        var items = string.Join(",", Enumerable.Range(0, rows).Select(i =>
            $$"""{ "name": "Row{{i}}", "rect": { "size": [400, 100] }, "ColorBox": {}, "Button": {} }"""));
        play = new Play(("list.json", $$"""
            { "children": [{ "name": "Canvas", "Canvas": {}, "children": [
                { "name": "List", "rect": { "size": [400, 500] }, "ScrollView": { "content": "Canvas/List/Content" }, "children": [
                    { "name": "Content", "rect": { "at": "top wide" }, "Column": {}, "SizeFitter": { "height": true }, "children": [{{items}}] }] }] }] }
            """));
        Play.Open("list");
        return Play.Find("List").Get<ScrollView>()!;
    }

    [Fact]
    public void AListFollowsTheFingerAndDraggingIsNoClick()
    {
        var list = OpenList(out var play);
        using var _ = play;
        var clicks = 0;
        Play.Find("Row2").Get<Button>()!.Clicked.Add(() => clicks++);
        Assert.Equal(1, list.NormalizedPosition.Y);

        Play.Tap("Row2");
        Assert.Equal(1, clicks);
        var start = Play.MiddleOf("Row2");
        Play.Press(start);
        Play.MoveTo(start + new Vector2(0, 150));
        // The row stays under the finger for the whole way, so the pointer is still on Row2 at the
        // release; the unchanged count below therefore shows that dragging cancels the click.
        Assert.Equal(start + new Vector2(0, 150), Play.MiddleOf("Row2"));
        // 150 of 1500 units is 0.1 of the range.
        Assert.Equal(0.9f, list.NormalizedPosition.Y, 4);
        Play.Release();
        Assert.Equal(1, clicks);
        // Row0 began 200 above the view's middle and is now 350 above it, while the view ends at
        // 250. What is cut off must not receive presses.
        Assert.Empty(Play.PathsAt(Play.MiddleOf("Row0"))); // above the view's edge now
    }

    [Fact]
    public void AListKeepsScrollingWhenReleasedAndSpringsBackFromItsEnds()
    {
        var list = OpenList(out var play);
        using var _ = play;
        var middle = Play.MiddleOf("List");
        Play.Drag(middle, middle + new Vector2(0, 200), frames: 5);
        var released = list.NormalizedPosition.Y;
        Play.Wait(0.5);
        Play.Press(middle);
        var caught = list.NormalizedPosition.Y;
        // The list glided on by at least 0.05, or 75 units, but has not reached the bottom, so it
        // was the press that stopped it.
        Assert.InRange(caught, 0.01f, released - 0.05f);
        Play.Frames(5);
        Assert.Equal(caught, list.NormalizedPosition.Y);

        // At most 0.99 of the range, 1485 units, lies above, so pulling down by 1900 goes past the
        // top and the position exceeds 1.
        Play.MoveTo(middle - new Vector2(0, 1900));
        Assert.InRange(list.NormalizedPosition.Y, 1.001f, float.MaxValue);
        Play.Release();
        Play.Wait(1);
        Assert.Equal(1, list.NormalizedPosition.Y);
    }

    [Theory, InlineData(60), InlineData(10)]
    public void AQuickFlickLetsTheListGlideAtAnyFrameRate(int rate)
    {
        var list = OpenList(out var play);
        using var _ = play;
        Play.FrameRate = rate;
        var middle = Play.MiddleOf("List");
        Play.Press(middle);
        // The flick lasts a tenth of a second: 6 frames at a rate of 60, but one at a rate of 10,
        // where the loop does not run at all.
        var frames = rate / 10;
        for (var i = 1; i < frames; i++) Play.MoveTo(middle + new Vector2(0, 150f * i / frames));
        // The last movement goes straight to the input state, right before the release. At the low
        // rate it is the whole flick, and its speed must still be noticed.
        InputState.Move(middle + new Vector2(0, 150));
        Play.Release();
        var released = list.NormalizedPosition.Y;
        Play.Wait(1);
        // The glide has to cover 300 to 900 units at both rates.
        Assert.InRange(released - list.NormalizedPosition.Y, 0.2f, 0.6f);
    }

    [Fact]
    public void AScrollPositionSetTogetherWithNewRowsIncludesThem()
    {
        var list = OpenList(out var play, rows: 3);
        using var _ = play;
        // Three rows are shorter than the view and rest at its top: 250 - 50 = 200 above the
        // middle.
        Assert.Equal(Play.MiddleOf("List").Y + 200, Play.MiddleOf("Row0").Y);
        for (var i = 0; i < 30; i++) new SceneObject("New", list.Content).Transform.Size = new(400, 100);
        // Set before any layout has seen the new rows. Were it applied to the old height, the list
        // would not end at the new bottom.
        list.NormalizedPosition = Vector2.Zero;
        Play.Frames(3);
        Assert.Equal(0, list.NormalizedPosition.Y);
        // At the lower end the content's bottom lies on the view's edge, 250 below the middle. 33
        // rows reach 3300 up from there, and Row0's middle is 50 below the top.
        Assert.Equal(Play.MiddleOf("List").Y - 250 + 3300 - 50, Play.MiddleOf("Row0").Y, 0.1f);
    }

    /// <summary>A window fills its list before it opens. Its first picture already shows the item.</summary>
    [Theory, InlineData(15, 0), InlineData(0, 200)]
    public void AListScrollsToANewItemInTheFirstLayout(int index, float above)
    {
        var list = OpenList(out var play, rows: 3);
        using var _ = play;
        list.Object.Active = false;
        // The sibling index puts the new rows ahead of the three that exist, so rows[0] is the
        // very first in the list.
        var rows = Enumerable.Range(0, 30).Select(i => new SceneObject("New", list.Content) { Transform = { Size = new(400, 100), SiblingIndex = i } }).ToList();
        // Called while the list is inactive and not laid out, so the request has to last until the
        // first layout. Row 15 can be centred; row 0 cannot, as the list stops at its top, which
        // leaves it 200 above the middle.
        list.ScrollTo(rows[index].Transform);
        list.Object.Active = true;
        Play.Frames(1);
        Assert.Equal(Play.MiddleOf("List") + new Vector2(0, above), rows[index].Transform.Position.AsVector2());
    }

    [Fact]
    public void ContentThatIsNoLongerScrolledInADirectionReturnsToItsPlaceThere()
    {
        using var play = new Play(("strip.json", """
            { "children": [{ "name": "Canvas", "Canvas": {}, "children": [
                { "name": "View", "rect": { "size": [400, 500] }, "ScrollView": { "content": "Canvas/View/Strip", "horizontal": true, "vertical": false }, "children": [
                    { "name": "Strip", "rect": { "size": [900, 700], "offset": [0, -30] } }] }] }] }
            """));
        Play.Open("strip");
        var view = Play.Find("View").Get<ScrollView>()!;
        view.NormalizedPosition = Vector2.UnitX;
        Play.Frames(1);
        // At the right end the strip's middle lies (900 - 400) / 2 = 250 to the left. Its offset
        // of -30 remains, because the view does not scroll vertically.
        Assert.Equal(new Vector2(-250, -30), Place());

        (view.Horizontal, view.Vertical) = (false, true);
        Play.Frames(1);
        // Sideways the strip returns to its own offset of 0. Upwards it now follows the position's
        // y of 0, the lower end: (700 - 500) / 2 = 100.
        Assert.Equal(new Vector2(0, 100), Place());

        view.Content!.Size = new(300, 300);
        Play.Frames(1);
        // The same 100 for another reason: content smaller than the view rests at its upper edge,
        // at 250 - 150.
        Assert.Equal(new Vector2(0, 100), Place());

        static Vector2 Place() => Play.MiddleOf("Strip") - Play.MiddleOf("View");
    }
}
