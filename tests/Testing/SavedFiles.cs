using Vrex;

namespace Testing;

/// <summary>Checks that save files of an earlier version can still be read. They are in a game's folder <c>tests/&lt;Game&gt;/saves/</c>.</summary>
public static class SavedFiles
{
    /// <summary>Returns the names of the files whose text changes when they are read and written again. New keys don't count.</summary>
    public static IEnumerable<string> ChangedIn(string game)
    {
        using var services = new SavedGame(game, withScreen: false);
        var changed = new List<string>();
        foreach (var (collection, file) in Collections)
        {
            var text = File.ReadAllText(Path.Combine(FolderOf(game), file));
            var saved = (Dictionary<string, object?>)Json.Read(text)!;
            var read = (DataCollection)Activator.CreateInstance(collection.GetType())!;
            read.Extract(saved);
            if (Json.Write(WithKeysOf(saved, read.Serialize())) != text) changed.Add(file);
        }
        return changed;
    }

    /// <summary>
    /// Checks that the player keeps all other items if an update deletes a record of the game. Starts the game once for each save
    /// file. Each time another record is missing: the one in that file that the save files mention most often. Returns the errors
    /// that the game logs, and the ids of other items that are lost.
    /// </summary>
    public static IEnumerable<string> FaultsWithoutARecord(string game)
    {
        var texts = Directory.GetFiles(FolderOf(game)).Select(File.ReadAllText).ToList();
        var faults = new List<string>();
        foreach (var text in texts)
        {
            var items = Json.Read(text) is Dictionary<string, object?> { } file && file["items"] is List<object?> saved
                ? saved.Cast<Dictionary<string, object?>>().Select(item => (string)item["refId"]!).ToList()
                : [];
            if (items.MaxBy(id => texts.Sum(other => other.Split($"\"{id}\"").Length)) is not { } lost) continue;
            using var running = new SavedGame(game, withScreen: true, lost);
            faults.AddRange(running.Errors.Select(error => $"Without {lost}: {error}"));
            var kept = Collections.SelectMany(collection => collection.Data.Items).Select(item => item.ReferenceId).ToHashSet();
            faults.AddRange(items.Where(id => id != lost && !kept.Contains(id)).Select(id => $"Without {lost}, {id} has gone too"));
        }
        return faults;
    }

    /// <summary>Returns what was written, without the keys that the earlier version didn't have.</summary>
    static object? WithKeysOf(object? saved, object? written) => (saved, written) switch
    {
        (Dictionary<string, object?> old, Dictionary<string, object?> form) =>
            form.Where(entry => old.ContainsKey(entry.Key)).ToDictionary(entry => entry.Key, entry => WithKeysOf(old[entry.Key], entry.Value)),
        (List<object?> old, List<object?> items) when old.Count == items.Count => old.Zip(items, WithKeysOf).ToList(),
        _ => written,
    };

    /// <summary>The player's data collections and the names of their files.</summary>
    static IEnumerable<(DataCollection Data, string File)> Collections =>
        ((ProfileBase)MonoBehaviourBase.Profile!).Collections.Select(collection => (collection, ((Files)MonoBehaviourBase.Files!).References[collection.ReferenceType].path));

    static string FolderOf(string game) => Path.Combine(ContentFiles.TestsOf(game), "saves");

    /// <summary>Game that starts from the saved files.</summary>
    sealed class SavedGame : RunningGame
    {
        readonly bool withScreen;

        /// <param name="game">Name of the game.</param>
        /// <param name="withScreen">Whether the windows are opened, too.</param>
        /// <param name="lost">Id of a record that no longer exists, or null.</param>
        internal SavedGame(string game, bool withScreen, string? lost = null) : base(game)
        {
            this.withScreen = withScreen;
            foreach (var file in Directory.GetFiles(FolderOf(game)))
                File.WriteAllText(Path.Combine(Folder, Path.GetFileName(file)), File.ReadAllText(file).Replace($"\"{lost ?? "nothing"}\"", "\"gone\""));
            Start(Play.Begin.AddDays(30));
        }

        protected override void Open()
        {
            if (withScreen) base.Open();
            else OpenWithoutScreen();
            Wait(5);
        }
    }
}
