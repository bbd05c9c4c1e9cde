namespace Vrex;

/// <summary>What a developer label on the screen shows.</summary>
public enum DevelopmentInfoType
{
    None = 0,
    Version = 1,
    FPS = 2,
    Ping = 3,
    CPUInfo = 4,
    GPUInfo = 5,
    Ram = 6,
}
