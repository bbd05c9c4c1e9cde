using Vrex;

namespace Framework.Tests.UI;

public sealed class TweenBehaviourTests : IDisposable
{
    const string Scene = """
        {
          "children": [
            { "name": "services", "TweenContainer": {}, "TweenAnimation": {}, "TweenerAPI": {} },
            {
              "name": "pulse",
              "Image": {},
              "TweenBehaviour": {
                "tweenScale": { "use": true, "transform": "pulse", "time": 0.5, "targetValue": [2, 2, 2], "mode": "OneWay" },
                "tweenPosition": { "use": true, "transform": "pulse", "time": 0.5, "startValue": 0, "targetValue": [10, 0, 0], "cycles": -1 },
                "tweenColor": { "use": true, "image": "pulse", "time": 0.5, "endValue": "#000000", "mode": "OneWay" },
              },
            },
            { "name": "broken", "TweenBehaviour": { "tweenScale": { "use": true }, "tweenPosition": {} } },
          ],
        }
        """;

    readonly Play play = new(("scene.json", Scene));

    public void Dispose() => play.Dispose();

    [Fact]
    public void TweensFromASceneFilePlayWhileTheirObjectIsActive()
    {
        Play.Open("scene");
        var pulse = Play.Find("pulse");
        var ends = 0;
        pulse.Get<TweenBehaviour>()!.OnEndTween.Add(() => ends++);

        Play.Wait(0.6);
        Assert.Equal(new Vector3(2), pulse.Transform.LocalScale);
        Assert.Equal(Color.Black, pulse.Get<Image>()!.Color);
        Assert.Equal(2, ends);
        Assert.Equal(["Transform is null! Id Script is 1", "'broken' can't start tweenScale"], play.Errors);

        pulse.Active = false;
        var place = pulse.Transform.LocalPosition;
        Play.Wait(0.5);
        Assert.Equal(place, pulse.Transform.LocalPosition);
        Assert.InRange(place.X, 1, 9);
    }
}
