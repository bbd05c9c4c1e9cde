namespace Vrex;

/// <summary>A plain camera that is off until the switcher comes to it.</summary>
public class SimpleCamera : Component, ICamera
{
    public string Name => Object.Name;
    public virtual bool IsMain => false;
    public Camera Camera => field ??= Object.GetOrAdd<Camera>();

    public void RegisterInSwitcher() => ActionServices.CameraSwitcher?.AddCamera(this);
    public void UnRegisterInSwitcher() => ActionServices.CameraSwitcher?.RemoveCamera(this);
    public void Activate(bool on) => Camera.Enabled = on;

    protected override void OnCreated() => Activate(IsMain);
    protected override void OnFirstFrame() => RegisterInSwitcher();
    protected override void OnDisabled() => Log.Info($"Camera {Name} disabled!", this);
    protected override void OnDestroyed() => UnRegisterInSwitcher();
}

/// <summary>Lets the switcher turn the camera of a rig off, and come back to it.</summary>
public sealed class DefaultCamera : SimpleCamera
{
    public override bool IsMain => true;
}
