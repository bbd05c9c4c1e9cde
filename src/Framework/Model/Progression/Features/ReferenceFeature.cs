namespace Vrex;

/// <summary>A part of the game that opens at some point. A plain one is opened by a reward.</summary>
public class ReferenceFeature : Reference
{
    public ReferenceFeature() => type = ReferenceType.Features;
}
