/*
 * Creates the player's time warp data, under a free id for a new record or from a dictionary.
 */
namespace Vrex;

/// <summary>The player's jumps in time.</summary>
public class DataTimeWarps : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.TimeWarps;
    public override Data Create(IReference record) => new DataTimeWarp(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataTimeWarp(dictionary);
}
