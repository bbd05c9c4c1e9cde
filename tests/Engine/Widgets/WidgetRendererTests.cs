namespace Engine.Tests;

public class WidgetRendererTests
{
    [Fact]
    public void DrawingManyWidgetsAllocatesNoMemoryAndOneFailingWidgetDoesNotStopTheOthers()
    {
        using var play = new Play(("panel.json", """
            { "rect": { "size": [1000, 1000] }, "Grid": { "columns": 10, "cellSize": 60 }, "WidgetGroup": { "opacity": 0.5 } }
            """), ("dot.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><circle r="4" cx="4" cy="4"/></svg>"""));
        var canvas = new SceneObject("Canvas").Add<Canvas>().Transform;
        for (var i = 0; i < 6; i++)
        {
            var panel = Resources.Load<Template>("panel")!.Create(canvas).Transform;
            for (var j = 0; j < 100; j++) new SceneObject("Dot", panel).Add<Image>(image => image.Picture = Resources.Load<Picture>("dot"));
        }
        Display.Painter = new Painter();
        try
        {
            Play.Frames(3);
            var before = GC.GetAllocatedBytesForCurrentThread();
            Play.Frames(100);
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
            Assert.Equal(600, Display.Painter.Quads.Count);

            canvas.Object.Add<Broken>();
            Play.Frames(1);
            Assert.Equal(600, Display.Painter.Quads.Count);
            Assert.Equal(["broken"], play.Errors);
        }
        finally { Display.Painter = null; }
    }

    public class Broken : Widget
    {
        public override void Draw(Painter painter) => throw new InvalidOperationException("broken");
    }
}
