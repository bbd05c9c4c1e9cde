using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The loudspeakers of this machine.</summary>
public sealed unsafe partial class SoundDevice : ISoundOutput
{
    const int Channels = 2, BitsOfFloat = 32;

    /// <summary>The device's thread is given nothing but the samples to fill.</summary>
    static Mixer? heard;

    AudioStream stream;

    public bool Start(Mixer mixer)
    {
        SilenceDriver();
        // Whoever starts this says it if there is no device.
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (!Raylib.IsAudioDeviceReady()) return false;
        heard = mixer;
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
    static void Fill(void* samples, uint frames) => heard!.Read(new Span<float>(samples, (int)frames * Channels));

    /// <summary>On Linux the driver writes a page of complaints past every log when there is no device.</summary>
    static void SilenceDriver()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { SetErrorHandler(&Ignore); }
        catch (DllNotFoundException) { } // no driver, no complaints
    }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }
}
