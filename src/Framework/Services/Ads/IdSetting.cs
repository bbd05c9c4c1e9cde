namespace Vrex;

/// <summary>A named id that differs between platforms, as ad networks issue them.</summary>
public class IdSetting
{
    public string name = "";
    public IdPlatform[] idPlatforms = [];

    /// <summary>Returns the id on a platform. Empty if there is none.</summary>
    public string GetId(string platform) => Array.Find(idPlatforms, one => one.platform == platform)?.id ?? "";
}

/// <summary>An id on one platform.</summary>
public class IdPlatform
{
    /// <summary>Name for readers of the content file. Not used by the game.</summary>
    public string name = "";

    /// <summary>Name of the platform, as in <see cref="Device.Platform"/>.</summary>
    public string platform = Device.Platform;
    public string id = "";
}
