namespace Vrex;

/// <summary>Opens when one of the player's numbers reaches a target.</summary>
public class ReferenceFeatureLong : ReferenceFeature
{
    public ReferenceGetter dataLong = new();
    public long target = 1;
}
