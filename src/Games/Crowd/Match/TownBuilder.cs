namespace Vrex.CROWD;

/// <summary>Creates the town below its object in the second frame. In the first frame the loading screen covers the town, and would only come later.</summary>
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
