namespace Vrex;

/// <summary>Makes the device vibrate if the player wants it. A desktop has nothing that could, so there it stays still.</summary>
public class VibrationSystem : StaticBehaviour, IVibrationSystem
{
    const long UsualPulse = 100;

    public string dataBoolId = "bools.settings.vibration";

    readonly SavedToggle vibrationSwitch = new();
    Routine? vibroPatterns;

    public override StaticType StaticType => StaticType.VibrationSystem;

    /// <summary>What moves the device for so many milliseconds, where there is such a thing.</summary>
    public Action<long>? Vibrator { get; set; }

    public void Vibrate(long milliseconds)
    {
        if (vibrationSwitch.IsOn) Vibrator?.Invoke(milliseconds);
    }

    /// <summary>Takes the place of the patterns that still run, but for a pulse that has begun.</summary>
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

/// <summary>Makes the device vibrate, where it can.</summary>
public interface IVibrationSystem : IStatic
{
    void Vibrate(long milliseconds);
    void Vibrate(List<VibroPattern>? patterns);
}

/// <summary>One pulse of a vibration, in milliseconds: first the pause, then the pulse.</summary>
public class VibroPattern
{
    public float length = 100;
    public float pause = 100;

    public VibroPattern() { }

    public VibroPattern(float length, float pause)
    {
        this.length = length;
        this.pause = pause;
    }
}
