namespace Departments.Tests;

public sealed class OfficeTests : IDisposable
{
    /// <summary>Save file of an earlier version with one department. Its second room has been bought and has two workplaces.</summary>
    const string Saved = """
        { "items": [{ "id": "0", "refId": "departments.service", "type": 2, "rooms": { "items": [
          { "id": "0", "refId": "rooms.workshop", "type": 4, "bought": false, "workplaces": { "items": [] } },
          { "id": "1", "refId": "rooms.drawing", "type": 4, "bought": true, "workplaces": { "items": [
            { "id": "0", "refId": "desk", "type": 3, "grade": 1 },
            { "id": "1", "refId": "shelf", "type": 3, "grade": 3 }
          ] } }
        ] } }] }
        """;

    readonly TemporaryFolder folder = new();
    Play? play;

    public void Dispose()
    {
        play?.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void TheOfficeIsCreatedFromTheSavedDepartmentsAndRooms()
    {
        File.WriteAllText(Path.Combine(folder.Path, "departments.json"), Saved);
        for (var start = 1; start <= 2; start++)
        {
            Start();
            Assert.Equal(["departments.service", "departments.sales", "departments.store", "departments.engineering"], ChildrenOf("Departments"));
            Assert.Equal(["(0)rooms.workshop", "(1)rooms.drawing"], ChildrenOf("Departments/departments.service/Rooms/Row"));
            Assert.Equal(["(0)rooms.bank"], ChildrenOf("Departments/departments.sales/Rooms/Row"));

            var drawing = ExtensionsBase.GetData<DataDepartment>(ReferenceType.Department, "departments.service")!.Rooms.GetItem<DataRoom>("rooms.drawing")!;
            Assert.True(drawing.Bought);
            Assert.Equal([1, 3], drawing.Workplaces.Items.Select(item => ((DataWorkplace)item).Grade));
            Assert.Empty(play!.Errors);
            Play.Wait(((ProfileBase)MonoBehaviourBase.Profile!).autoSaveInterval);
        }
    }

    [Fact]
    public void TheSingleSaveFileOfAnEarlierVersionIsLoaded()
    {
        File.WriteAllText(Path.Combine(folder.Path, "profile.json"), $$"""{ "departments": {{Saved}} }""");
        var listener = new Receiver();
        Start(listener);

        var announced = Assert.Single(listener.Of(Message.ProfileLoaded));
        Assert.NotNull(announced.Get<DataResources>(0));
        Assert.Equal(4, announced.Get<DataDepartments>(0)!.Items.Count);
        Assert.Equal(0, ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, "longs.registrationDate")!.Value);

        Start();
        Assert.Equal(["(0)rooms.workshop", "(1)rooms.drawing"], ChildrenOf("Departments/departments.service/Rooms/Row"));
    }

    [Fact]
    public void TheWorkersWindowOpensAndClosesAndAClickOnARoomIsLogged()
    {
        Start();
        Assert.False(Shows("Workers"));
        Play.Tap("Office/Buttons/Workers");
        Play.Wait(0.5);
        Play.Tap("UI/Windows/Workers/Panel/Close");
        Play.Wait(0.5);
        Play.Tap("Office/House/Departments/departments.sales/Rooms/Row/(0)rooms.bank");
        Assert.Equal("Down on: (0)rooms.bank", play!.Lines[^1].Text);
        Assert.DoesNotContain(play.Lines, line => line.Level == LogLevel.Warning);
    }

    void Start(Receiver? listener = null)
    {
        play?.Dispose();
        play = new();
        ContentFolder.Mount("departments");
        DataFolder.Current = new DataFolder(folder.Path);
        Scene.Load("scenes/start");
        if (listener != null) SubscribeToProfile(listener);
        Play.Wait(1);
    }

    /// <summary>Subscribes to the profile as soon as it exists, since it may load and announce its data in the same frame.</summary>
    static void SubscribeToProfile(Receiver listener) => new SceneObject("Subscriber").Add<ProfileSubscriber>(subscriber => subscriber.listener = listener).Object.SurviveScenes();

    sealed class ProfileSubscriber : Component
    {
        public Receiver listener = null!;

        protected override void OnFrame() => MonoBehaviourBase.Profile?.AddSubscriber(listener);
    }

    /// <summary>Returns the names of the objects directly below a part of the office.</summary>
    static IEnumerable<string> ChildrenOf(string path) =>
        Play.Find("Office/House/" + path).Transform.Children.Select(child => child.Object.Name);
}
