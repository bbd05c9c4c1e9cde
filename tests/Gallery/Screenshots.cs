namespace Gallery;

/// <summary>Saves pictures of scenes at the sizes of a phone, a small and a wide window, and a tablet.</summary>
static class Screenshots
{
    /// <summary>Length of a frame in seconds. A few long frames give the window its size and let effects develop.</summary>
    const float FrameTime = Clock.LongestFrame;
    const int Frames = 8;

    static readonly Vector2[] sizes = [new(540, 960), new(1080, 1920), new(1600, 740), new(1200, 1600), new(320, 480)];

    public static void Save(string folder, IEnumerable<string> scenes)
    {
        Directory.CreateDirectory(folder);
        using var window = new GameWindow(new() { Hidden = true });
        GalleryScenes.AddMenu();
        foreach (var size in sizes)
        {
            window.Resize(size);
            foreach (var scene in scenes)
            {
                GalleryScenes.Show(scene);
                for (var i = 0; i < Frames; i++) window.Frame(FrameTime);
                File.WriteAllBytes(Path.Combine(folder, $"{scene}-{size.X}x{size.Y}.png"), window.Screenshot());
            }
        }
    }
}
