namespace Gallery;

/// <summary>Changes the scene with its buttons or the keys Page Up and Page Down.</summary>
public sealed class SceneMenu : Component
{
    public Label? place;

    int shown = -1;

    public void Previous() => Turn(-1);
    public void Next() => Turn(1);

    protected override void OnCreated() => Object.SurviveScenes();

    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.PageUp)) Previous();
        if (InputState.WentDown(Key.PageDown)) Next();
        if (place == null || shown == Current) return;
        shown = Current;
        place.Text = $"{shown + 1} / {GalleryScenes.Scenes.Count}";
    }

    static int Current => Array.IndexOf([.. GalleryScenes.Scenes], Path.GetFileName(Scene.Name));

    static void Turn(int by)
    {
        var scenes = GalleryScenes.Scenes;
        GalleryScenes.Show(scenes[(Current + by + scenes.Count) % scenes.Count]);
    }
}
