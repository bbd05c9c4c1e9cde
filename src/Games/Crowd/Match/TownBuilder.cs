namespace Vrex.CROWD;

/// <summary>Creates the town as a child of its object, in the second frame. In the first frame that would delay the loading screen.</summary>
public class TownBuilder : Component
{
    /// <summary>Path of the town's template. A text, so that the template is not read with the scene.</summary>
    public string path = "";

    protected override void OnFirstFrame() => StartRoutine(Build());

    IEnumerator<Wait> Build()
    {
        yield return Wait.NextFrame;
        if (Resources.Load<Template>(path) is { } town) town.Create(Transform);
        else Log.Error($"Prefab '{path}' was not found!", this);
    }
}
