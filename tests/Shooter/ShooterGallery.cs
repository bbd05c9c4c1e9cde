namespace Shooter.Tests;

/// <summary>Runs a scene of the shooter's gallery in a wide window, with an empty data folder.</summary>
public sealed class ShooterGallery : IDisposable
{
    readonly Play play = new Play().WithSaves();

    /// <param name="level">Scene that the opened one loads, or null if it loads none.</param>
    public ShooterGallery(string scene, string? level = null)
    {
        Mount();
        ContentFolder.Mount("shooter");
        Display.Size = new(1280, 720);
        Play.Open(scene);
        if (level != null) ShooterGame.WaitForScene(level);
    }

    public IEnumerable<string> Errors => play.Errors;

    public static void Mount() => Resources.Mount(new FolderRoot(Path.Combine(ContentFolder.FullPath, "../tests/Shooter/gallery")));

    public void Dispose() => play.Dispose();
}
