namespace Vrex;

/// <summary>Asks players of the merge game who have seen more than its first ships.</summary>
public class RateUsHelperMergeGames : RateUsHelperBase
{
    const int LastEarlyLevel = 4;

    public override void Init(IPayer payer)
    {
        if (new ReferenceSettingsLevelHelper().CurrentSettings?.maxUnitLevel > LastEarlyLevel) base.Init(payer);
    }
}
