namespace Vrex;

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
