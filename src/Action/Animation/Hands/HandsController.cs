namespace Vrex;

/// <summary>Creates the arms of the first-person view.</summary>
public class HandsController : Component
{
    /// <summary>Parent of the arms. By default the component's own object.</summary>
    public Transform? point;

    /// <summary>Path of the template of the arms.</summary>
    public string path = "Models/Hands/HandsMilitary";

    protected override void OnFirstFrame()
    {
        if (Resources.Load<Template>(path) is { } arms) arms.Create(point ?? Transform);
        else Log.Error($"There is no \"{path}\".", this);
    }
}
