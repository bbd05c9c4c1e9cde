namespace Vrex;

/// <summary>Knows the program's version, the device's kind, and how many frames a second it draws.</summary>
public interface IDevelopmentInfo : IStatic
{
    /// <summary>Over all full seconds since the start.</summary>
    float AvgFPS { get; }
    string NetVersion { get; }
    string Version { get; }
    PlatformType PlatformType { get; }

    /// <summary>The platform's name, which is also a folder in the addresses of asset packages.</summary>
    string Platform { get; }
    void StartAVG();
    void EndAVG();
}
