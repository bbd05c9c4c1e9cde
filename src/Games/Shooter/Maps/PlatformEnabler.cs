namespace Vrex;

/// <summary>Disables its object on all platforms except the listed ones.</summary>
public class PlatformEnabler : MonoBehaviourBase
{
    public List<PlatformType> platforms = [];

    protected override void OnFirstFrame()
    {
        if (DevelopmentInfo is { } device && !platforms.Contains(device.PlatformType)) Object.Active = false;
    }
}
