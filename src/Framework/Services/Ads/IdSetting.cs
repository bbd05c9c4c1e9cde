namespace Vrex;

/// <summary>What something is called on each platform, as an ad network gives out its ids.</summary>
public class IdSetting
{
    public string name = "";
    public IdPlatform[] idPlatforms = [];

    /// <summary>Empty where it has none.</summary>
    public string GetId(string platform) => Array.Find(idPlatforms, one => one.platform == platform)?.id ?? "";
}

/// <summary>The id on one platform.</summary>
public class IdPlatform
{
    /// <summary>For the reader of the file.</summary>
    public string name = "";

    /// <summary>As <see cref="Device.Platform"/> names it.</summary>
    public string platform = Device.Platform;
    public string id = "";
}
