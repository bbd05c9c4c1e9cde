namespace ZuTools;

/// <summary>Intervals at which something can be updated. <see cref="ZuCommon.UpdateIntervals"/> has their lengths.</summary>
public enum ZuUpdate
{
    Micro10 = 0,
    Micro50 = 1,
    Micro100 = 2,
    Micro200 = 3,
    Micro300 = 4,
    Micro400 = 5,
    Micro500 = 6,
    Sec1 = 7,
    Sec5 = 8,
}
