using Vrex.CONSOLE;

namespace Vrex;

/// <summary>
/// Goes from camera to camera when the player presses the switch button. This only works while the player's unit is dead.
/// At its respawn and in a new level the view returns to the main camera.
/// </summary>
public class CameraSwitcher : StaticBehaviour, ICameraSwitcher
{
    /// <summary>Tag of the objects that become cameras.</summary>
    public string slotsTag = "CameraSlot";

    /// <summary>Layers that a camera slot sees if it has no camera of its own.</summary>
    public LayerMask cullingMask;

    readonly List<ICamera> cameras = [];
    ICamera? mainCamera;

    public override StaticType StaticType => StaticType.CameraSwitcher;

    /// <summary>The camera that is shown; null if there is none.</summary>
    public ICamera? CurrentCamera { get; private set; }

    public void AddCamera(ICamera camera)
    {
        if (cameras.Contains(camera)) return;
        cameras.Add(camera);
        if (camera.IsMain) CurrentCamera = mainCamera = camera;
    }

    public void RemoveCamera(ICamera camera)
    {
        cameras.Remove(camera);
        if (CurrentCamera == camera) CurrentCamera = null;
        if (mainCamera == camera) mainCamera = null;
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.Button when parameters.IsButton(ButtonKey.SwitchCamera): Next(); break;
            case Message.Destroy: Object.Active = true; break;
            case Message.Respawn: Object.Active = false; break;
            case Message.LevelLoaded:
                FindSlots();
                Object.Active = false;
                break;
        }
    }

    protected override void OnEnabled() => ColoredDebug.Log($"{Object.Name} enable!", Object, RichColor.Lime);

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.Input, this);
        ExtensionsBase.AddSubscriber(StaticType.SceneManager, this);
        FindSlots();
    }

    protected override void OnDisabled()
    {
        ColoredDebug.Log($"{Object.Name} disable!", Object, RichColor.Lime);
        SwitchTo(mainCamera);
    }

    void FindSlots()
    {
        foreach (var slot in Scene.FindAllTagged(slotsTag))
        {
            if (slot.Get<Camera>() == null) slot.Add<Camera>(camera => camera.VisibleLayers = cullingMask);
            if (slot.Get<SimpleCamera>() == null) AddCamera(slot.Add<SimpleCamera>());
        }
    }

    void Next()
    {
        if (!Object.ActiveInScene || cameras.Count == 0) return;
        var index = CurrentCamera == null ? -1 : cameras.IndexOf(CurrentCamera);
        var next = (index + 1) % cameras.Count;
        Log.Info($"Camera current: [{index}] {CurrentCamera?.Name}", this);
        Log.Info($"Camera next: [{next}] {cameras[next].Name}", this);
        SwitchTo(cameras[next]);
    }

    void SwitchTo(ICamera? camera)
    {
        if (CurrentCamera != null) Log.Info($"Dectivate camera {CurrentCamera.Name}", this);
        CurrentCamera?.Activate(false);
        CurrentCamera = camera;
        if (camera != null) Log.Info($"Activate camera {camera.Name}", this);
        camera?.Activate(true);
    }
}

/// <summary>Lets the player go through the cameras of a level.</summary>
public interface ICameraSwitcher : IStatic
{
    void AddCamera(ICamera camera);
    void RemoveCamera(ICamera camera);
}

/// <summary>Camera that a <see cref="CameraSwitcher"/> can show.</summary>
public interface ICamera
{
    string Name { get; }

    /// <summary>Whether the view returns to this camera when the switcher is switched off.</summary>
    bool IsMain { get; }

    void RegisterInSwitcher();
    void UnRegisterInSwitcher();

    /// <summary>Switches the camera on or off.</summary>
    void Activate(bool on);
}
