using Vrex.CONSOLE;

namespace Vrex;

/// <summary>
/// While its object is on, the switch button goes from camera to camera. The player's death switches it on; a return or a new
/// level switches it off, and the view goes back to the main camera.
/// </summary>
public class CameraSwitcher : StaticBehaviour, ICameraSwitcher
{
    /// <summary>Objects with this tag become cameras.</summary>
    public string slotsTag = "CameraSlot";

    /// <summary>What a slot sees that brings no camera of its own.</summary>
    public LayerMask cullingMask;

    readonly List<ICamera> cameras = [];
    ICamera? mainCamera;

    public override StaticType StaticType => StaticType.CameraSwitcher;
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

    protected override void OnDestroyed()
    {
        DeleteInstance();
        ExtensionsBase.RemoveSubscriber(StaticType.Input, this);
        ExtensionsBase.RemoveSubscriber(StaticType.SceneManager, this);
    }

    void FindSlots()
    {
        foreach (var slot in Scene.FindAllTagged(slotsTag))
        {
            if (slot.Get<Camera>() == null) slot.Add<Camera>(camera => camera.Sees = cullingMask);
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

/// <summary>A camera that takes turns with others.</summary>
public interface ICamera
{
    string Name { get; }

    /// <summary>The view returns to it when the switcher is switched off.</summary>
    bool IsMain { get; }

    void RegisterInSwitcher();
    void UnRegisterInSwitcher();
    void Activate(bool on);
}
