using ZuTools;

namespace Framework.Tests.UI.Toolkit;

public sealed class WidgetTests : IDisposable
{
    readonly Play play = new(
        ("Prefabs/UI/ZuDebug.json", """{ "alwaysShowWarnings": true }"""),
        ("panel.json", """
        { "name": "Panel", "ZuView": { "sets": [{ "evnt": "Open", "items": [{ "type": "Move", "target": "Panel", "newValue": [5, 6], "time": 0.1 }] }] }, "children": [
            { "name": "Both", "Image": {}, "Label": { "text": "old" } },
            { "name": "Frame", "children": [{ "name": "Bar", "Image": { "fill": "FromLeft" } }] },
            { "name": "Inner", "ZuView": {}, "children": [{ "name": "Hidden", "Image": {} }] }
        ] }
        """));

    readonly ZuView view;

    public WidgetTests() => view = Resources.Load<Template>("panel")!.Create().Get<ZuView>()!;

    public void Dispose() => play.Dispose();

    [Fact]
    public void AViewFindsItsOwnWidgetsAndReportsMissingOnes()
    {
        Assert.Equal(["Both", "Bar"], view.WidgetsDict.Keys);
        Assert.Equal(3, view.widgets.Count);
        Assert.Null(view.GetWidget("Hidden"));
        Assert.Contains("Can't find widget with name Hidden", play.Lines[^1].Text);
        view.EnableWidget("", false);
        Assert.Equal((false, true), (view.widgets[0].Widget!.Object.Active, view.widgets[2].Widget!.Object.Active));
    }

    [Fact]
    public void WidgetsLimitTheirValuesAndWarnAboutUnsupportedOnes()
    {
        var (bar, label) = (view.GetWidget("Bar")!, view.GetWidget("Both")!);
        bar.SetSize(new(-5, 10), relative: false);
        bar.SetScale(new(2, -1), relative: false);
        bar.SetPos(new(3, 4), relative: true);
        bar.SetYPos(1, relative: true);
        bar.Fill = 0.4f;
        Assert.Equal((new(0, 10), new(2, 0, 1), new(3, 5, 0), 0.4f), (bar.Size, bar.Scale, bar.Position, bar.Fill));

        label.Alpha = 0.5f;
        label.SetColor(new(1, 0, 0), withAlpha: false);
        label.SetText("key");
        Assert.Equal((new Color(1, 0, 0, 0.5f), "key", "old"), (label.Color, label.Key, label.TextValue));
        label.ValueIncrement = 12;
        Assert.Equal("12", label.TextValue);
        var before = play.Lines.Count;
        bar.SetText("no");
        label.Fill = 1;
        label.SetImage((Picture?)null, setNativeSize: true);
        Assert.Equal(3, play.Lines.Skip(before).Count(line => line.Level == LogLevel.Warning));
    }

    [Fact]
    public void AnAnimationThatNamesTheViewMovesTheWholeView()
    {
        view.PlayAnimation(UIAnimationEvent.Open);
        Play.Wait(0.2);
        Assert.Equal(new(5, 6), view.Transform.Offset);
    }

    [Fact]
    public void AChildViewKeepsItsPositionAndItsAnimationsEndWithIt()
    {
        var child = new SceneObject("Child").Add<ZuView>(child => child.parent = view);
        child.sets.Add(new ZuAnimation(child, UIAnimationEvent.Open).Add(new() { type = ZuAnimation.Type.Move, target = "Entire", newValue = new(9), time = 1 }));
        child.Transform.Position = new(7, 8, 0);
        view.Transform.Offset = new(100, 0);
        view.AddChild(child);
        Assert.Equal((new(7, 8, 0), view.Transform), (child.Transform.Position, child.Transform.Parent));
        child.PlayAnimation(UIAnimationEvent.Open);
        Play.Wait(0.1);
        child.Destroy();
        var place = child.Transform.Offset;
        Play.Wait(1);
        Assert.Equal((place, 0, true), (child.Transform.Offset, view.Children.Count, child.State.Dying));
    }
}
