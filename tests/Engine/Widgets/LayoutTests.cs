/*
 * Checks where rows, columns, grids and size fitters put their children. Scenes are built from
 * JSON, laid out on opening, and read back by Place, which turns an object's area into a short
 * text of left, top, width and height within its parent. The nested Text component stands for
 * content whose height depends on the width it is given, which makes the order of measuring
 * matter.
 */
namespace Engine.Tests;

public class LayoutTests
{
    /// <summary>Text of 40 letters, each 10 units wide and 20 high.</summary>
    public class Text : Component, IMeasured
    {
        public Vector2 PreferredSize(float width)
        {
            // Between 1 and 40 letters go on a line, so a width of 0 does not divide by zero. A
            // width of 100 gives 10 letters on each of 4 lines, so 100 by 80; unlimited width
            // gives 400 by 20.
            var letters = Math.Clamp(MathF.Floor(width / 10), 1, 40);
            return new(letters * 10, MathF.Ceiling(40 / letters) * 20);
        }
    }

    /// <summary>The expected texts are left, top, width and height of each child, counted from the upper left corner of its parent.</summary>
    [Theory]
    [InlineData("""{ "Row": { "spacing": 10, "padding": [5, 7, 0, 0] } }""", "5 7 100 50", "115 7 200 100", "325 7 30 30")]
    [InlineData("""{ "Row": { "align": [1, 0.5] } }""", "670 175 100 50", "770 150 200 100", "970 185 30 30")]
    [InlineData("""{ "Row": { "stretch": true, "padding": 10 } }""", "10 10 100 380", "110 10 200 380", "310 10 30 380")]
    [InlineData("""{ "Column": { "spacing": 10, "align": [0.5, 1] } }""", "450 0 100 50", "400 60 200 100", "485 170 30 30")]
    [InlineData("""{ "Column": { "align": [0, 0], "stretch": true } }""", "0 220 1000 50", "0 270 1000 100", "0 370 1000 30")]
    [InlineData("""{ "Grid": { "columns": 2, "cellSize": 60, "spacing": [10, 20] } }""", "0 0 60 60", "70 0 60 60", "0 80 60 60")]
    [InlineData("""{ "Grid": { "columns": 2, "cellSize": 60, "spacing": [10, 20], "align": [0.5, 1], "alignLastRow": true } }""", "435 0 60 60", "505 0 60 60", "470 80 60 60")]
    [InlineData("""{ "Grid": { "cellSize": [400, 50], "align": 1 } }""", "200 0 400 50", "600 0 400 50", "200 50 400 50")]
    [InlineData("""{ "Column": { "spacing": 4 }, "SizeFitter": { "width": true, "height": true } }""", "0 0 100 50", "0 54 200 100", "0 158 30 30")]
    public void ALayoutPlacesItsChildren(string layout, params string[] expected)
    {
        // The layout under test comes in through "use", so one scene serves all cases. Hidden and
        // Loose stand between A and B and must take no space. B's minimum raises its height from
        // 10 to 100, and C's preferred size of 30 replaces its own 10. The children's differing
        // pivots and anchors must not matter.
        using var play = new Play(("holder.json", layout), ("scene.json", """
            { "children": [{ "name": "Canvas", "Canvas": {}, "children": [
                { "use": "holder", "name": "Holder", "rect": { "size": [1000, 400] }, "children": [
                    { "name": "A", "rect": { "size": [100, 50], "pivot": [0, 0] } },
                    { "name": "Hidden", "active": false, "rect": { "size": 500 } },
                    { "name": "Loose", "LayoutItem": { "ignored": true }, "rect": { "size": 500 } },
                    { "name": "B", "rect": { "at": "top left", "size": [200, 10] }, "LayoutItem": { "minSize": [0, 100] } },
                    { "name": "C", "rect": { "size": 10 }, "LayoutItem": { "preferredSize": 30 } }] }] }] }
            """));
        Play.Open("scene");
        Assert.Empty(play.Errors);
        // Example for the row aligned to [1, 0.5]: the widths add up to 330, so A starts at 1000 -
        // 330 = 670, and it is centred by itself at (400 - 50) / 2 = 175. An upright alignment of
        // 1 means the top, 0 the bottom.
        Assert.Equal(expected, new[] { "A", "B", "C" }.Select(Place));
    }

    [Fact]
    public void NestedLayoutsAdaptToTheirContentInOneFrame()
    {
        using var play = new Play(("scene.json", """
            { "children": [{ "name": "Canvas", "Canvas": {}, "children": [
                { "name": "Outer", "rect": { "size": [220, 0] }, "Column": { "padding": 10, "stretch": true }, "SizeFitter": { "height": true }, "children": [
                    { "name": "Title", "rect": { "size": 30 } },
                    { "name": "Inner", "Column": { "padding": 50, "stretch": true }, "SizeFitter": { "height": true }, "children": [
                        { "name": "Text", "Text": {}, "SizeFitter": { "height": true } }] }] }] }] }
            """));
        Play.Open("scene");
        // Widths go inwards: 220 less twice 10 is 200, less twice 50 is 100, which makes the text
        // 80 high. Heights come back outwards: 80 + 100 = 180 for Inner, and 10 + 30 + 180 + 10 =
        // 230 for Outer. No further frame is run, so both directions must be settled at once.
        Assert.Equal("50 50 100 80", Place("Text"));
        Assert.Equal("10 40 200 180", Place("Inner"));
        Assert.Equal(new Vector2(220, 230), Play.Find("Outer").Transform.Size);

        // A disabled column no longer places its children: Inner stays at 40, although Title has
        // grown to 500.
        Play.Find("Outer").Get<Column>()!.Enabled = false;
        Play.Find("Title").Transform.Size = new(500);
        Play.Frames(1);
        Assert.Equal("10 40 200 180", Place("Inner"));
    }

    static string Place(string name)
    {
        var (item, holder) = (Play.Find(name).Transform, Play.Find(name).Transform.Parent!);
        var (min, max) = (item.PointToWorld(new(item.Area.Min, 0)), item.PointToWorld(new(item.Area.Max, 0)));
        // Going through world space makes the result independent of pivots and anchors. The upper
        // left corner is the smallest x with the largest y.
        var corner = holder.FromWorld(new(min.X, max.Y, 0)) - new Vector3(holder.Area.Min.X, holder.Area.Max.Y, 0);
        // Subtracting from 0 instead of negating avoids a negative zero, which would be printed as
        // "-0" and not match.
        return FormattableString.Invariant($"{corner.X:0.##} {0 - corner.Y:0.##} {item.Size.X:0.##} {item.Size.Y:0.##}");
    }
}
