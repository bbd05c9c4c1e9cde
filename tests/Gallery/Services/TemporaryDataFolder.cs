using Testing;

namespace Gallery;

/// <summary>Gives the services an empty folder for saved data at each start, and deletes it at the end.</summary>
public sealed class TemporaryDataFolder : Component
{
    static TemporaryFolder? folder;

    static TemporaryDataFolder()
    {
        Game.Resetting += Delete;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Delete();
    }

    protected override void OnCreated()
    {
        if (folder != null) return;
        folder = new();
        DataFolder.Current = new DataFolder(folder.Path);
    }

    static void Delete()
    {
        folder?.Dispose();
        folder = null;
    }
}
