using Framework.Tests.Model.Economy;
using Vrex;
using Vrex.UI;

namespace Framework.Tests.Services;

public sealed class AdButtonTests : IDisposable
{
    readonly Receiver windows = new();
    readonly Market market = new(() =>
    [
        (new ReferenceActionsADS { items = [new() { id = "watch", reward = Gold }] }, new DataActions()),
        (new ReferenceGameEvents { items = [Day("double", 2), Day("triple", 3), Day("past", 10)] }, new DataGameEvents()),
    ]);

    static ReferenceRewardUniversal Gold => new() { id = "gold", category = "ads", ResourceId = "resources.gold", amount = 5 };

    public void Dispose() => market.Dispose();

    [Fact]
    public void PressingAnAdButtonRepeatedlyShowsAndPaysOneAd()
    {
        var button = Create([]);
        for (var ad = 0; ad < 3; ad++)
        {
            button.OnClick();
            var end = market.Ads.End!;
            button.OnClick();
            Assert.Same(end, market.Ads.End);
            end(ad > 0);
        }
        Assert.Equal(110, market.Gold.Value);
        Assert.Single(Heard(Message.ShowWarning));
        Assert.All(Heard(Message.RequestPage), request => Assert.Equal(Page.CongratulationUniversal, request[0]));

        market.Ads.Available = false;
        button.OnClick();
        Assert.Equal(2, Heard(Message.ShowWarning).Count());
    }

    [Fact]
    public void GameEventsMultiplyTheRewardOfAnAd()
    {
        foreach (var day in new[] { "double", "triple" }) ExtensionsBase.GetData<DataGameEvent>(ReferenceType.GameEvents, day)!.Start();
        var button = Create(["double", "triple", "past"]);
        button.OnClick();
        market.Ads.End!(true);
        Assert.Equal(130, market.Gold.Value);

        Clock.SetNow(Clock.Now.AddHours(2));
        Play.Frames(1);
        button.OnClick();
        market.Ads.End!(true);
        Assert.Equal(135, market.Gold.Value);
    }

    IEnumerable<object?[]> Heard(Message message) => windows.Heard.Where(heard => heard.Message == message).Select(heard => heard.Parameters);

    UIButtonADS Create(string[] days)
    {
        new SceneObject("UI").Add<UIMain>(hub => hub.mode = UIInstantiateMode.None).AddSubscriber(windows);
        var thing = new SceneObject("Watch");
        thing.Add<Button>();
        var button = thing.Add<UIButtonADS>(button =>
        {
            button.actionId = "watch";
            button.additionalBonus = [.. days.Select(day => new GameEventProcessor { eventReference = new(ReferenceType.GameEvents, day) })];
        });
        Play.Frames(1);
        return button;
    }

    static ReferenceGameEvent Day(string id, float factor) => new()
    {
        id = id,
        settings = { List = [new(SettingName.Duration, new(3600)), new(SettingName.Count, new(factor))] },
    };
}
