namespace Vrex;

/// <summary>Makes the device vibrate, where it can.</summary>
public interface IVibrationSystem : IStatic
{
    void Vibrate(long milliseconds);
    void Vibrate(List<VibroPattern>? patterns);
}
