using Vrex;
using Vrex.CONSOLE;

namespace Framework.Tests.UI;

public sealed class StartUpTests : IDisposable
{
    readonly Play play = new Play().WithSaves();
    readonly List<string> steps = [];

    public StartUpTests()
    {
        ContentFolder.MountCommon();
        Scene.Load("scenes/start");
        Play.Frames(1);
    }

    static DataLong? Registration => ExtensionsBase.GetDatas<DataLongs>(ReferenceType.Longs)?.GetItem<DataLong>("longs.registrationDate");

    public void Dispose() => play.Dispose();

    [Fact]
    public void TheStartShowsLoadingConsentMainPageAndQueuedWindowsInOrder()
    {
        MonoBehaviourBase.UI!.AddSubscriber(new Witness(this));
        Play.Frames(1);
        MonoBehaviourBase.EventsQueue!.AddToQueue(StaticType.UI, Message.RequestPage, false, 1, Page.Quests);
        MonoBehaviourBase.EventsQueue.AddToQueue(StaticType.UI, Message.RequestPage, false, 2, Page.DailyBonus);
        Play.Wait(1);
        var consent = Play.Find("UI/Windows/PrivacyPolicy").Get<Vrex.UI.WindowPrivatePolicy>()!.PolicyData!;
        Assert.False(consent.Value);
        Play.Tap("UI/Windows/PrivacyPolicy/Panel/Agree");
        Play.Wait(0.5);

        Assert.True(consent.Value);
        Assert.Equal(
        [
            "LoadingProgress", "ProfileLoaded, registered: False",
            "RequestPage PrivacyPolicy", "SetPage PrivacyPolicy",
            "PrivatePolicyAgreed", "RequestPage Base", "SetPage Base",
            "RequestPage DailyBonus", "SetPage DailyBonus",
        ], steps);
        Assert.NotEqual(0, Registration!.Value);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void ThePrivacyPolicyReplacesTheCardUntilEscapeClosesIt()
    {
        Play.Wait(1);
        Play.Tap("UI/Windows/PrivacyPolicy/Panel/Read");
        Assert.Equal((true, false), (Shows("Policy"), Shows("Title")));
        Play.Strike(Key.Escape);
        Assert.Equal((false, true), (Shows("Policy"), Shows("Title")));

        static bool Shows(string part) => Scene.Find("UI/Windows/PrivacyPolicy/Panel/" + part) != null;
    }

    [Fact]
    public void OpeningWindowsRepeatedlyLeaksNoMemoryOrObjects()
    {
        Play.Wait(1);
        Play.Tap("UI/Windows/PrivacyPolicy/Panel/Agree");
        Scene.FindComponents<RealtimeConsole>().Single().showLogsInConsole = false;
        OpenAndClose(10);
        var things = CountThings();

        // Background work takes memory, too, but only a leak grows every time.
        Assert.Contains(Enumerable.Range(0, 10), _ => GrowthWhileOpening(windows: 50) < 10_000);
        Assert.Equal(things, CountThings());
    }

    long GrowthWhileOpening(int windows)
    {
        var before = MeasureMemory();
        OpenAndClose(windows);
        return MeasureMemory() - before;
    }

    long MeasureMemory()
    {
        play.Lines.Clear();
        return GC.GetTotalMemory(forceFullCollection: true);
    }

    static int CountThings() => Scene.FindComponents<Component>(evenInactive: true).Count;

    static void OpenAndClose(int times)
    {
        for (var i = 0; i < times; i++)
        {
            Tell(Message.ToSettings);
            Play.Frames(2);
            Play.Tap("UI/Windows/Settings/Panel/Close");
            Play.Wait(0.3);
            Assert.False(Shows("Settings"));
        }
    }

    sealed class Witness(StartUpTests test) : ISubscriber
    {
        public string Description { get; set; } = "";

        public void Reaction(Message message, object?[] parameters)
        {
            var step = message switch
            {
                Message.LoadingProgress or Message.PrivatePolicyAgreed => $"{message}",
                Message.ProfileLoaded => $"{message}, registered: {Registration!.Value != 0}",
                Message.RequestPage or Message.SetPage => $"{message} {parameters.Get<Page>(0)}",
                _ => null,
            };
            if (step != null && (message != Message.LoadingProgress || test.steps.LastOrDefault() != step)) test.steps.Add(step);
        }
    }
}
