using System.Globalization;

namespace Vrex;

/// <summary>Provides version, platform and frame rate. Shows them on the screen for developers, switched with F8 to F11.</summary>
public class DevelopmentInfo : StaticBehaviour, IDevelopmentInfo
{
    const int FramesBetweenUpdates = 20, MiB = 1 << 20;

    /// <summary>Type of platform. None means that it is detected on first use.</summary>
    public PlatformType platformType;
    public string Version { get; set; } = Device.Version;
    public string NetVersion { get; set; } = "0.01.00221";

    /// <summary>Information shown on the screen. F8 to F11 switch entries on and off.</summary>
    public List<DevelopmentInfoType> infos = [DevelopmentInfoType.FPS, DevelopmentInfoType.Version, DevelopmentInfoType.Ping, DevelopmentInfoType.CPUInfo, DevelopmentInfoType.GPUInfo];

    public Label? textVersion, textFPS, textCPU, textGPU, textRAM;

    readonly FrameCounter counter = new();

    public override StaticType StaticType => StaticType.DevelopmentInfo;
    public float AvgFPS => counter.Average;
    public string Platform => Device.Platform;

    public PlatformType PlatformType => platformType != PlatformType.None ? platformType : platformType = Device.Kind switch
    {
        DeviceKind.Phone => PlatformType.Mobile,
        DeviceKind.Browser => PlatformType.WebGL,
        _ => PlatformType.Standalone,
    };

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Button || parameters.Get<ButtonMode>(0) != ButtonMode.Down) return;
        switch (parameters.Get<ButtonKey>(0))
        {
            case ButtonKey.F8: Switch(DevelopmentInfoType.Version); break;
            case ButtonKey.F9: Switch(DevelopmentInfoType.FPS); break;
            case ButtonKey.F10: Switch(DevelopmentInfoType.Ping); break;
            case ButtonKey.F11: Switch(DevelopmentInfoType.CPUInfo); break;
        }
    }

    /// <summary>Does nothing: the average frame rate is always measured.</summary>
    public void StartAVG() { }

    /// <summary>Does nothing: the average frame rate is always measured.</summary>
    public void EndAVG() { }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.Input, this);
        Write(textVersion, Version);
        Write(textCPU, $"{Device.Processor} x{Environment.ProcessorCount} {Device.ProcessorFrequency}MHz");
        Write(textGPU, Device.Graphics);
        ShowInfos();
    }

    protected override void OnFrame()
    {
        counter.Count(Clock.RealDelta);
        if (Clock.Frame % FramesBetweenUpdates != 0) return;
        if (IsSeen(textFPS)) Write(textFPS, counter.Current.ToString("F2", CultureInfo.InvariantCulture));
        if (IsSeen(textRAM)) Write(textRAM, $"{GC.GetTotalMemory(false) / MiB}/{Device.MemoryInUse / MiB}/{Device.Memory / MiB}");
    }

    void Switch(DevelopmentInfoType info)
    {
        if (!infos.Remove(info)) infos.Add(info);
        ShowInfos();
    }

    void ShowInfos()
    {
        Show(textVersion, DevelopmentInfoType.Version);
        Show(textFPS, DevelopmentInfoType.FPS);
        Show(textCPU, DevelopmentInfoType.CPUInfo);
    }

    void Show(Label? label, DevelopmentInfoType info)
    {
        if (label != null) label.Object.Active = infos.Contains(info);
    }

    static bool IsSeen(Label? label) => label is { Object.ActiveInScene: true };

    static void Write(Label? label, string text)
    {
        if (label != null) label.Text = text;
    }
}

/// <summary>Provides the version, the platform and the frame rate.</summary>
public interface IDevelopmentInfo : IStatic
{
    /// <summary>Average frames per second since the start, counting full seconds only.</summary>
    float AvgFPS { get; }

    /// <summary>Version of the network code.</summary>
    string NetVersion { get; }
    string Version { get; }
    PlatformType PlatformType { get; }

    /// <summary>Name of the platform. Also a folder name in the download addresses of asset packages.</summary>
    string Platform { get; }

    /// <summary>Starts measuring the average frame rate.</summary>
    void StartAVG();

    /// <summary>Ends measuring the average frame rate.</summary>
    void EndAVG();
}

/// <summary>Information that developers can show on the screen.</summary>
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

/// <summary>Types of devices on which the game runs.</summary>
public enum PlatformType { None = 0, Standalone = 1, WebGL = 2, Mobile = 3 }
