using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Tests;

/// <summary>Tests with a sound server of their own.</summary>
public sealed class SoundDeviceTests : IDisposable
{
    const string Program = "/usr/bin/pulseaudio";

    readonly TemporaryFolder folder = new();
    readonly Mixer mixer = new();
    readonly SoundDevice device = new();
    Process? server;

    public static bool HasServer => OperatingSystem.IsLinux() && File.Exists(Program);

    string Socket => Path.Combine(folder.Path, "socket");

    public void Dispose()
    {
        device.Stop();
        Unset("PULSE_SERVER");
        server?.Kill();
        folder.Dispose();
    }

    [Fact(Skip = "pulseaudio is not installed.", SkipUnless = nameof(HasServer))]
    public void TheSoundComesBackWithItsServerAndAfterAStopWithAndWithoutTheServer()
    {
        Set("PULSE_SERVER", "unix:" + Socket, 1);
        device.Start(mixer);
        Patience.Until(() => !device.IsPlaying);
        StartServer();
        AwaitSound();

        EndServer();
        Patience.Until(() => !device.IsPlaying);
        StartServer();
        AwaitSound();

        device.Stop();
        device.Start(mixer);
        AwaitSound();

        EndServer();
        device.Stop();
        StartServer();
        device.Start(mixer);
        AwaitSound();
    }

    /// <summary>Waits until the device has played a sound of one second. Nobody else reads from the mixer.</summary>
    void AwaitSound()
    {
        var voice = new SoundVoice(new RecordedClip("silence", new Vector2[Mixer.Rate]), mixer.Master);
        mixer.Play(voice);
        Patience.Until(() => voice.Time > 0);
        var start = Stopwatch.GetTimestamp();
        Patience.Until(() => voice.IsOver);
        // The device reads ahead a little. If the last device's stream still played, the sound would be over in half of its time.
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 0.6, double.MaxValue);
    }

    void StartServer()
    {
        File.Delete(Socket);
        string[] options = ["-n", "--daemonize=no", "--exit-idle-time=-1", "--log-target=null", "-L", "module-null-sink norewinds=1", "-L", "module-native-protocol-unix socket=" + Socket];
        // On a common message bus, a second sound server ends at once.
        var start = new ProcessStartInfo(Program, options)
        {
            Environment = { ["PULSE_RUNTIME_PATH"] = folder.Path, ["HOME"] = folder.Path, ["DBUS_SESSION_BUS_ADDRESS"] = "disabled:" },
        };
        server = Process.Start(start)!;
    }

    void EndServer()
    {
        server!.Kill();
        server.WaitForExit();
        File.Delete(Path.Combine(folder.Path, "pid"));
    }

    // The sound library reads the system's own list of variables, which .NET does not change.
    [DllImport("libc.so.6", EntryPoint = "setenv")]
    static extern int Set([MarshalAs(UnmanagedType.LPUTF8Str)] string variable, [MarshalAs(UnmanagedType.LPUTF8Str)] string value, int overwrite);

    [DllImport("libc.so.6", EntryPoint = "unsetenv")]
    static extern int Unset([MarshalAs(UnmanagedType.LPUTF8Str)] string variable);
}
