using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Plays the game's sound on the system's audio device.</summary>
public sealed unsafe partial class SoundDevice : ISoundOutput
{
    const int Channels = 2, BitsOfFloat = 32;

    /// <summary>Source of the samples. Static, because the device's callback gets no reference to this object.</summary>
    static Mixer? source;

    AudioStream stream;

    public bool Start(Mixer mixer)
    {
        SilenceDriver();
        // If there is no device, the caller reports it.
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (!Raylib.IsAudioDeviceReady()) return false;
        source = mixer;
        stream = Raylib.LoadAudioStream(Mixer.Rate, BitsOfFloat, Channels);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        return true;
    }

    public void Dispose()
    {
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* samples, uint frames) => source!.Read(new Span<float>(samples, (int)frames * Channels));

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
}
