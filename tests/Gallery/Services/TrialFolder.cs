namespace Gallery;

/// <summary>Gives the services a folder to save in, empty at each start.</summary>
public sealed class TrialFolder : Component
{
    static bool isThere;

    static TrialFolder() => Game.Resetting += () => isThere = false;

    protected override void OnCreated()
    {
        if (isThere) return;
        isThere = true;
        DataFolder.Current = new DataFolder(Directory.CreateTempSubdirectory("vrex-gallery").FullName);
    }
}
