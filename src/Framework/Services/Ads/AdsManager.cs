namespace Vrex;

/// <summary>Stands for a network that the program does not support. Without placements, it never has an ad.</summary>
public class AdsManager : AdsBase
{
    public override StaticType StaticType => StaticType.AdsPlain;
}
