namespace Vrex;

/// <summary>Makes the device vibrate, if the player has vibration switched on. Does nothing on desktop computers.</summary>
public class VibrationSystem : StaticBehaviour, IVibrationSystem
{
    const long UsualPulse = 100;

    /// <summary>Id of the saved switch that turns vibration on or off.</summary>
    public string dataBoolId = "bools.settings.vibration";

    readonly SavedToggle vibrationSwitch = new();
    Routine? vibroPatterns;

    public override StaticType StaticType => StaticType.VibrationSystem;

    /// <summary>Makes the device vibrate for a number of milliseconds. Null on devices that cannot vibrate.</summary>
    public Action<long>? Vibrator { get; set; }

    public void Vibrate(long milliseconds)
    {
        if (vibrationSwitch.IsOn) Vibrator?.Invoke(milliseconds);
    }

    /// <summary>
    /// Plays a series of vibrations, and stops the previous series. A pulse that has already begun continues. Null plays the
    /// default vibration.
    /// </summary>
    public void Vibrate(List<VibroPattern>? patterns)
    {
        vibroPatterns?.Stop();
        if (patterns == null) Vibrate(UsualPulse);
        else vibroPatterns = StartRoutine(Play(patterns));
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded) vibrationSwitch.Bind(dataBoolId);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.ProfileCommon, this);

    IEnumerator<Wait> Play(List<VibroPattern> patterns)
    {
        foreach (var pattern in patterns) yield return Wait.Until(StartRoutine(Pulse(pattern)));
    }

    IEnumerator<Wait> Pulse(VibroPattern pattern)
    {
        yield return Wait.Seconds(pattern.pause / 1000);
        Vibrate((long)pattern.length);
        yield return Wait.Seconds(pattern.length / 1000);
    }
}

/// <summary>Makes the device vibrate, if possible.</summary>
public interface IVibrationSystem : IStatic
{
    void Vibrate(long milliseconds);

    /// <summary>Plays a series of vibrations. Null plays the default vibration.</summary>
    void Vibrate(List<VibroPattern>? patterns);
}

/// <summary>One pulse of a vibration, and the pause before it.</summary>
public class VibroPattern
{
    /// <summary>Duration of the pulse in milliseconds.</summary>
    public float length = 100;

    /// <summary>Pause before the pulse in milliseconds.</summary>
    public float pause = 100;

    public VibroPattern() { }

    public VibroPattern(float length, float pause)
    {
        this.length = length;
        this.pause = pause;
    }
}
