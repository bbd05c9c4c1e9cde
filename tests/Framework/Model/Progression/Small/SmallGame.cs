using Gallery;
using Vrex;

namespace Framework.Tests.Model.Progression.Small;

/// <summary>
/// Small but complete merge game without a window. It has the program's start scene, real save files and a clock that a
/// test can move. Its content is in the folder beside this file.
/// </summary>
sealed class SmallGame : IDisposable
{
    readonly TemporaryFolder folder = new();
    DateTime now = new(2026, 1, 5, 8, 0, 0, DateTimeKind.Utc);
    Play? play;

    public SmallGame() => Start();

    public List<(Message Message, object?[] Parameters)> Heard { get; } = [];
    public IEnumerable<string> Errors => play!.Errors;
    public IPayer Player => MonoBehaviourBase.Payer!;

    public DataResource Gold => Resource("gold");
    public DataResource Gems => Resource("gems");
    public DataResource Experience => Resource("experience");
    public DataQuests Quests => Player.GetDatas<DataQuests>(ReferenceType.Quests)!;
    public DataTop Top => Get<DataTop>(ReferenceType.Tops, "tops.earnings");
    public DataTutorial Tutorial => Get<DataTutorial>(ReferenceType.Tutorials, "tutorials.main");
    public DataRewardCounter Daily => Get<DataRewardCounter>(ReferenceType.RewardsCounter, "rewards.counter.daily");

    public DataResource Resource(string name) => Get<DataResource>(ReferenceType.Resources, "resources." + name);
    public DataLong Long(string name) => Get<DataLong>(ReferenceType.Longs, "longs." + name);
    public DataQuest Quest(string name) => Get<DataQuest>(ReferenceType.Quests, "quests." + name);
    public DataUnitMerge Unit(string name) => Get<DataUnitMerge>(ReferenceType.Units, "units." + name);
    public T Get<T>(ReferenceType type, string id) where T : Data => ExtensionsBase.GetData<T>(type, id)!;

    /// <summary>Closes the game, which saves, and restarts it this many hours later.</summary>
    public void Return(double hours = 0)
    {
        now = Clock.Now.AddHours(hours);
        Game.Close();
        Start();
    }

    /// <summary>Ends the game like a crash, without saving, and restarts it.</summary>
    public void Crash()
    {
        now = Clock.Now;
        Start();
    }

    /// <summary>Moves the clock this many hours ahead while the game runs.</summary>
    public static void Pass(double hours)
    {
        Clock.SetNow(Clock.Now.AddHours(hours));
        Play.Frames(1);
    }

    public static void GoTo(Page page)
    {
        Tell(Message.RequestPage, page);
        Play.Frames(3);
    }

    /// <summary>Returns the pages requested since the last call, without the main page.</summary>
    public Page[] Windows()
    {
        Page[] pages = [.. Heard.Where(heard => heard.Message == Message.RequestPage).Select(heard => heard.Parameters.Get<Page>(0)).Where(page => page != Page.Base)];
        Heard.Clear();
        return pages;
    }

    public void Dispose()
    {
        play?.Dispose();
        folder.Dispose();
    }

    void Start()
    {
        play?.Dispose();
        play = new();
        Resources.Mount(new FolderRoot(Path.Combine(ContentFolder.FullPath, "../tests/Framework/Model/Progression/Small/content")));
        GalleryScenes.Mount();
        DataFolder.Current = new DataFolder(folder.Path);
        Clock.SetNow(now);
        Heard.Clear();
        Play.Open("scenes/start");
        MonoBehaviourBase.UI!.AddSubscriber(new Ear(Heard));
        for (var frame = 0; frame < 200 && !Heard.Exists(heard => heard.Message == Message.ProfileLoaded); frame++) Play.Frames(1);
        GoTo(Page.Base);
    }

    sealed class Ear(List<(Message, object?[])> heard) : ISubscriber
    {
        public string Description { get; set; } = "";
        public void Reaction(Message message, object?[] parameters) => heard.Add((message, parameters));
    }
}
