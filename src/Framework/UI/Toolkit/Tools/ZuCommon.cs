namespace ZuTools;

/// <summary>Constant tables of the UI toolkit.</summary>
public static class ZuCommon
{
    /// <summary>Length of each interval in seconds.</summary>
    public static IReadOnlyDictionary<ZuUpdate, float> UpdateIntervals { get; } = new Dictionary<ZuUpdate, float>
    {
        [ZuUpdate.Micro10] = 0.01f,
        [ZuUpdate.Micro50] = 0.05f,
        [ZuUpdate.Micro100] = 0.1f,
        [ZuUpdate.Micro200] = 0.2f,
        [ZuUpdate.Micro300] = 0.3f,
        [ZuUpdate.Micro400] = 0.4f,
        [ZuUpdate.Micro500] = 0.5f,
        [ZuUpdate.Sec1] = 1,
        [ZuUpdate.Sec5] = 5,
    };

    /// <summary>Colours of those log channels that stand out. All others use the default colour.</summary>
    public static IReadOnlyDictionary<DebugType, Color> DebugColors { get; } = new Dictionary<DebugType, Color>
    {
        [DebugType.Core] = new(1, 0, 0),
        [DebugType.Events] = new(1, 247 / 255f, 158 / 255f),
        [DebugType.Manager] = Color.White,
    };
}
