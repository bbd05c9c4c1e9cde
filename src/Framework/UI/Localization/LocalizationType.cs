namespace Vrex;

/// <summary>What a translated text belongs to.</summary>
public enum LocalizationType
{
    All = -1,
    None = 0,
    Interface = 1,
    Task = 2,
    Vehicle = 3,
    Module = 4,
    Tutorial = 5,
    Combo = 6,
    Vote = 7,
    Tip = 8,
}
