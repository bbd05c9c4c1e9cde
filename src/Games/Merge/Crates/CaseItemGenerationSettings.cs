using System.Globalization;

namespace Vrex;

/// <summary>A ship that a crate can contain, and its probability.</summary>
public class CaseItemGenerationSettings : Reference, ILoadListener
{
    /// <summary>Level of the ship.</summary>
    [Saved] public long Level { get; set; } = 1;

    /// <summary>Probability relative to the weights of the other ships.</summary>
    [Saved] public long Weight { get; set; } = 1;

    public void OnLoaded() => name = id = string.Create(CultureInfo.InvariantCulture, $"Unit {Level} = {Weight}");
}
