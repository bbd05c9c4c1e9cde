namespace Vrex.CROWD;

/// <summary>
/// Reads what a match will need as the game begins, one template a frame, and holds on to it. The first copy of a template
/// costs many times a later one, so each is copied once where nothing comes to life.
/// </summary>
public class Rehearsal : Component
{
    /// <summary>Templates, and folders of them.</summary>
    public List<string> paths = [];

    /// <summary>Each change of the windows lets go of what nobody holds.</summary>
    readonly List<Template> held = [];

    protected override void OnFirstFrame() => StartRoutine(Rehearse());

    IEnumerator<Wait> Rehearse()
    {
        var backstage = new SceneObject("Backstage", Transform) { Active = false };
        foreach (var path in paths.SelectMany(path => Resources.PathsIn(path).DefaultIfEmpty(path)).ToList())
        {
            yield return Wait.NextFrame;
            if (Resources.Load<Template>(path) is not { } template) Log.Error($"Prefab '{path}' was not found!", this);
            else
            {
                held.Add(template);
                template.Create(backstage.Transform).Destroy();
            }
        }
        backstage.Destroy();
    }
}
