namespace Vrex;

/// <summary>Camera that is off until the <see cref="CameraSwitcher"/> shows it.</summary>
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

/// <summary>Makes the main camera on its object known to the <see cref="CameraSwitcher"/>, which can then switch it off and return to it.</summary>
public sealed class DefaultCamera : SimpleCamera
{
    public override bool IsMain => true;
}
