namespace Vrex;

/// <summary>How much of the regatta's button there is.</summary>
public enum TopState
{
    None = 0,
    Hide = 1,
    Preview = 2,
    Open = 3,
}
