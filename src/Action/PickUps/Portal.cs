namespace Vrex;

/// <summary>Loads another scene when the player's unit touches its trigger.</summary>
public class Portal : Component, ITriggerListener
{
    /// <summary>Name of the scene to load. By default the name of the portal's object.</summary>
    public string sceneName = "";

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other.Object.GetAbove<IUnitController>() is not { } unit) return;
        Log.Info($"{Object.Name}: {other.Object.Name}", this);
        if (!unit.IsMine) return;
        ActionServices.AssetBundlesLoader?.LoadScene(AssetBundleType.Scenes, sceneName);
        Object.Active = false;
    }

    protected override void OnFirstFrame()
    {
        if (sceneName == "") sceneName = Object.Name;
    }
}
