namespace Vrex;

/// <summary>Puts the arms of the first-person view into the scene.</summary>
public class HandsController : Component
{
    /// <summary>Where they go: below its own object, unless told.</summary>
    public Transform? point;
    public string path = "Models/Hands/HandsMilitary";

    protected override void OnFirstFrame()
    {
        if (Resources.Load<Template>(path) is { } arms) arms.Create(point ?? Transform);
        else Log.Error($"There is no \"{path}\".", this);
    }
}
