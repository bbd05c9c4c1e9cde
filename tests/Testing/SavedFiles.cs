using Vrex;

namespace Testing;

/// <summary>The save files that an earlier version has written, which lie in a game's <c>tests/&lt;Game&gt;/saves/</c>.</summary>
public static class SavedFiles
{
    /// <summary>Those that come out otherwise when they are read and written again.</summary>
    public static IEnumerable<string> ChangedIn(string game)
    {
        using var services = new ServicesOf(game);
        var files = ((Files)MonoBehaviourBase.Files!).References;
        var changed = new List<string>();
        foreach (var collection in ((ProfileBase)MonoBehaviourBase.Profile!).Collections)
        {
            var path = Path.Combine(ContentFiles.TestsOf(game), "saves", files[collection.ReferenceType].path);
            var read = (DataCollection)Activator.CreateInstance(collection.GetType())!;
            read.Extract((Dictionary<string, object?>)Json.Read(File.ReadAllText(path))!);
            if (Json.Write(read.Serialize()) != File.ReadAllText(path)) changed.Add(path);
        }
        return changed;
    }

    sealed class ServicesOf : RunningGame
    {
        internal ServicesOf(string game) : base(game) => Start(Play.Begin);

        protected override void Open() => OpenWithoutScreen();
    }
}
