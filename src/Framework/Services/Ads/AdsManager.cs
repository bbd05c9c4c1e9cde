namespace Vrex;

/// <summary>Holds the place of a network in the list. Without placements it never has an ad, and every show answers false.</summary>
public class AdsManager : AdsBase
{
    public override StaticType StaticType => StaticType.AdsPlain;
}
