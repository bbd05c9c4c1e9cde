namespace Gallery;

/// <summary>Gives the services an empty folder for saved data at each start.</summary>
public sealed class TemporaryDataFolder : Component
{
    static bool isThere;

    static TemporaryDataFolder() => Game.Resetting += () => isThere = false;

    protected override void OnCreated()
    {
        if (isThere) return;
        isThere = true;
        DataFolder.Current = new DataFolder(Directory.CreateTempSubdirectory("vrex-gallery").FullName);
    }
}
