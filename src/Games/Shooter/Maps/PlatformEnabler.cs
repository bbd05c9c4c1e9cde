namespace Vrex;

/// <summary>Switches its object off on all platforms but those that it lists.</summary>
public class PlatformEnabler : MonoBehaviourBase
{
    public List<PlatformType> platforms = [];

    protected override void OnFirstFrame()
    {
        if (DevelopmentInfo is { } device && !platforms.Contains(device.PlatformType)) Object.Active = false;
    }
}
