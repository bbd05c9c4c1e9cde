using Vrex;

namespace Framework.Tests.Core;

public sealed class ServicesTests : IDisposable
{
    readonly Play play = new();

    public void Dispose() => play.Dispose();

    [Fact]
    public void DestroyingAReplacedServiceKeepsItsSuccessorRegistered()
    {
        var (first, second) = (Create("first"), Create("second"));
        var listener = new Receiver();
        first.AddSubscriber(listener);

        first.Object.Destroy();
        Play.Frames(1);

        Assert.Same(second, ExtensionsBase.Instance(StaticType.Coroutines));
        Assert.Equal(Message.DestroyStatic, Assert.Single(listener.Heard).Message);
        Assert.Equal(StaticType.Coroutines, listener.Heard[0].Parameters.Get<StaticType>(0));

        second.Object.Destroy();
        Play.Frames(1);
        Assert.False(ExtensionsBase.Exists(StaticType.Coroutines));
    }

    [Fact]
    public void AServiceThatIsNoComponentExistsBetweenCreationAndDestruction()
    {
        var service = new StaticPattern();
        var listener = new Receiver();
        Assert.False(ExtensionsBase.Exists(StaticType.StaticPattern));
        service.OnCreated();
        ExtensionsBase.AddSubscriber(StaticType.StaticPattern, listener);
        ExtensionsBase.AddSubscriber(StaticType.StaticPattern, null!);
        ExtensionsBase.Event(StaticType.StaticPattern, Message.Jump);
        service.OnDestroyed();
        ExtensionsBase.Event(StaticType.StaticPattern, Message.Crouch);

        Assert.Equal(Message.Jump, Assert.Single(listener.Heard).Message);
        Assert.Contains(play.Lines, line => line is { Level: LogLevel.Error, Text: "Subscriber is null! [StaticPattern] " });
    }

    [Fact]
    public void AnAccessorReturnsTheServiceThatIsRegisteredNow()
    {
        Assert.Null(MonoBehaviourBase.Coroutines);
        var first = Create("first");
        Assert.Same(first, MonoBehaviourBase.Coroutines);
        var second = Create("second");
        Assert.Same(second, MonoBehaviourBase.Coroutines);

        second.Object.Destroy();
        Play.Frames(1);
        Assert.Same(first, MonoBehaviourBase.Coroutines);
        first.Object.Destroy();
        Play.Frames(1);
        Assert.Null(MonoBehaviourBase.Coroutines);
        var third = Create("third");
        Assert.Same(third, MonoBehaviourBase.Coroutines);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void AServiceOfTheWrongTypeIsLoggedOnce()
    {
        new SceneObject("queue").Add<EventsQueue>();
        Play.Frames(1);
        var mistaken = new CachedService<IFiles>(StaticType.EventsQueue);
        for (var look = 0; look < 3; look++) Assert.Null(mistaken.Value);
        Assert.Single(play.Lines, line => line.Text.Contains("not initialized"));
    }

    [Fact]
    public void OnlyServicesOnTopLevelObjectsSurviveASceneChange()
    {
        var part = new SceneObject("part", new SceneObject("whole").Transform).Add<Coroutines>();
        Scene.Load("none");
        Play.Frames(1);
        Assert.False(part.IsAlive());

        var top = Create("top");
        Scene.Load("none");
        Play.Frames(1);
        Assert.True(top.IsAlive());
    }

    [Fact]
    public void MessagesToAMissingServiceAreIgnored()
    {
        var listener = new Receiver();
        ExtensionsBase.AddSubscriber(StaticType.Coroutines, listener);
        ExtensionsBase.Event(StaticType.Coroutines, Message.Timer);
        ExtensionsBase.Reaction(StaticType.Coroutines, Message.Timer);

        Create("late").Event(Message.Timer);

        Assert.Empty(listener.Heard);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void ANewStaticRoutineReplacesThePreviousOneOfItsOwner()
    {
        var service = Create("routines");
        var a = new object();
        var b = new object();
        var ticks = new List<string>();
        service.StopStaticCoroutine(a);
        service.StartStaticCoroutine(a, Tick("first"));
        service.StartStaticCoroutine(b, Tick("other"));
        service.StartStaticCoroutine(a, Tick("second"));
        Play.Wait(1.1);
        Assert.Equal(["other", "second"], ticks.Order());

        service.StopStaticCoroutine(a);
        Play.Wait(1);
        Assert.Equal(["other", "other", "second"], ticks.Order());

        IEnumerator<Wait> Tick(string name)
        {
            while (true)
            {
                yield return Wait.Seconds(1);
                ticks.Add(name);
            }
        }
    }

    [Fact]
    public void TheCurrentTimeDoesNotChangeWithinAFrameOrWhilePaused()
    {
        var start = new DateTime(1970, 1, 2);
        Clock.SetNow(start);
        Assert.Equal(86400, ExtensionsBase.CurrentTime());
        Clock.SetNow(start.AddHours(1));
        Assert.Equal(86400, ExtensionsBase.CurrentTime());

        Clock.IsPaused = true;
        Play.Frames(5);
        Assert.Equal(86400, ExtensionsBase.CurrentTime());
        Clock.IsPaused = false;
        Play.Frames(1);
        Assert.Equal(90000, ExtensionsBase.CurrentTime(), 0.2);
    }

    [Theory]
    [InlineData("PT-BR", Language.Unknown, "PT-BR")]
    [InlineData("ES-LATAM", Language.Catalan, "ES-LATAM")]
    [InlineData("english", Language.English, "EN")]
    [InlineData("Dutch", Language.Dutch, "dutch")]
    [InlineData("30", Language.Russian, "RU")]
    [InlineData("pt-br", Language.Afrikaans, "afrikaans")]
    public void LanguagesAreConvertedToCodesAndBack(string text, Language language, string code)
    {
        Assert.Equal(language, text.ToLanguage());
        Assert.Equal(code, language.ToSmall());
    }

    static Coroutines Create(string name) => new SceneObject(name).Add<Coroutines>();
}
