using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Plays the game's sound on the system's audio device. Opens the device again if it is lost, for example because the sound
/// server was restarted. A thread of its own makes all calls to the audio library, since each of them may wait for the server.
/// </summary>
public sealed unsafe partial class SoundDevice : ISoundOutput
{
    const int Channels = 2, BitsOfFloat = 32;

    /// <summary>Milliseconds without a request for samples after which the device counts as lost. A new sound server takes up to two seconds until the first one.</summary>
    const int LongestSilence = 3000;

    /// <summary>Milliseconds until the next attempt to open a device. Each failure doubles them, because it costs a file handle with some drivers.</summary>
    const int FirstRetry = 500, LongestRetry = 300_000;

    /// <summary>Milliseconds in which the last sounds fade out and leave the device's buffer. Closing the device earlier would cause a click.</summary>
    const int FadeOut = 150;

    /// <summary>Longest time in milliseconds that the end of the program waits for the device.</summary>
    const int LongestClosing = 1000;

    /// <summary>Milliseconds between two signals to a device that does not close.</summary>
    const int InterruptInterval = 100;

    /// <summary>Number of the signal SIGWINCH on Linux. Its only effect here is to end a wait.</summary>
    const int WindowChange = 28;

    /// <summary>Source of the samples. Static, because the device's callback gets no reference to this object.</summary>
    static Mixer? source;

    /// <summary>Time of the device's last request for samples, in milliseconds. At each start, the first one is taken for granted.</summary>
    static long lastRequest;

    /// <summary>Tells the current thread to close the device and end.</summary>
    ManualResetEventSlim stopping = new();

    Thread? thread;

    /// <summary>The program ends only after the device has been closed. An earlier end would cause a click.</summary>
    public SoundDevice() => AppDomain.CurrentDomain.ProcessExit += (_, _) => thread?.Join(LongestClosing);

    public bool IsPlaying => Environment.TickCount64 - Volatile.Read(ref lastRequest) < LongestSilence;

    public void Start(Mixer mixer)
    {
        source = mixer;
        lastRequest = Environment.TickCount64;
        var (previous, stop) = (thread, stopping = new());
        thread = new(() => KeepOpen(previous, stop)) { IsBackground = true };
        thread.Start();
    }

    public void Stop() => stopping.Set();

    /// <summary>Opens the device, and opens it again after each loss.</summary>
    /// <param name="previous">Thread that may still be closing the device.</param>
    /// <param name="stop">Ends the thread when set.</param>
    void KeepOpen(Thread? previous, ManualResetEventSlim stop)
    {
        previous?.Join();
        SilenceDriver();
        var wait = 0;
        while (!stop.Wait(wait)) wait = Play(stop) ? FirstRetry : Math.Clamp(wait * 2, FirstRetry, LongestRetry);
    }

    /// <summary>Opens the device and plays until it is lost or no longer wanted.</summary>
    /// <returns>False if there is none, or if it has never asked for samples.</returns>
    bool Play(ManualResetEventSlim stop)
    {
        var (start, wasPlaying, otherThreads) = (Environment.TickCount64, IsPlaying, FindThreads());
        Raylib.InitAudioDevice();
        if (Raylib.IsAudioDeviceReady())
        {
            var deviceThreads = FindThreads().Except(otherThreads).ToArray();
            var stream = Raylib.LoadAudioStream(Mixer.Rate, BitsOfFloat, Channels);
            Raylib.SetAudioStreamCallback(stream, &Fill);
            Raylib.PlayAudioStream(stream);
            WaitUntilLost(stop);
            Raylib.UnloadAudioStream(stream); // the next device would play it, too
            Close(deviceThreads);
        }
        var hasPlayed = lastRequest > start;
        if (!stop.IsSet && (wasPlaying || hasPlayed)) Log.Info("There is no sound device: the game is silent.");
        lastRequest = -LongestSilence;
        return hasPlayed;
    }

    /// <summary>Waits until the device no longer asks for samples, or until it is no longer wanted and all sounds have faded out.</summary>
    void WaitUntilLost(ManualResetEventSlim stop)
    {
        source!.IsMuted = false;
        while (!stop.Wait(LongestSilence))
            if (!IsPlaying) return;
        source.IsMuted = true;
        Thread.Sleep(FadeOut);
    }

    /// <summary>
    /// Closes the device, which waits until its threads have ended. If the sound server is gone, they wait for it forever,
    /// unless a signal interrupts them.
    /// </summary>
    static void Close(int[] deviceThreads)
    {
        using var handler = OperatingSystem.IsLinux() ? PosixSignalRegistration.Create(PosixSignal.SIGWINCH, static _ => { }) : null;
        using var timer = new Timer(_ => Interrupt(deviceThreads), null, InterruptInterval, InterruptInterval);
        Raylib.CloseAudioDevice();
    }

    static void Interrupt(int[] threads)
    {
        try { foreach (var thread in threads) SendSignal(Environment.ProcessId, thread, WindowChange); }
        catch (EntryPointNotFoundException) { } // an old C library
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* samples, uint frames)
    {
        Volatile.Write(ref lastRequest, Environment.TickCount64);
        source!.Read(new Span<float>(samples, (int)frames * Channels));
    }

    /// <summary>Returns the ids of all threads of this program, including those of libraries. Empty on other systems than Linux, and if no file handle is left.</summary>
    static int[] FindThreads()
    {
        try { return OperatingSystem.IsLinux() ? [.. Directory.EnumerateDirectories("/proc/self/task").Select(ThreadOf)] : []; }
        catch (IOException) { return []; }

        static int ThreadOf(string folder) => int.Parse(Path.GetFileName(folder), CultureInfo.InvariantCulture);
    }

    /// <summary>Keeps the sound driver on Linux from printing a page of errors when there is no device.</summary>
    static void SilenceDriver()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { SetErrorHandler(&Ignore); }
        catch (DllNotFoundException) { } // no driver installed
    }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }

    [LibraryImport("libc.so.6", EntryPoint = "tgkill")]
    private static partial int SendSignal(int process, int thread, int signal);
}
