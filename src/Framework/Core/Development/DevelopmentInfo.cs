using System.Globalization;

namespace Vrex;

/// <summary>Knows the version, the platform and the frame rate, and shows them to developers who ask.</summary>
public class DevelopmentInfo : StaticBehaviour, IDevelopmentInfo
{
    const int FramesBetweenUpdates = 20, MiB = 1 << 20;

    /// <summary>What is known of the platform; None asks the machine.</summary>
    public PlatformType platformType;
    public string Version { get; set; } = Device.Version;
    public string NetVersion { get; set; } = "0.01.00221";

    /// <summary>What is shown. F8 to F11 switch it on and off.</summary>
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

    /// <summary>The average is always measured, so there is nothing to begin or to end.</summary>
    public void StartAVG() { }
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

/// <summary>The kinds of device the game runs on.</summary>
public enum PlatformType { None = 0, Standalone = 1, WebGL = 2, Mobile = 3 }
