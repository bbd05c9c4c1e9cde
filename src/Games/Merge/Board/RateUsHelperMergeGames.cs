namespace Vrex;

/// <summary>Asks for a rating, but only after the player has got beyond the first ships.</summary>
public class RateUsHelperMergeGames : RateUsHelperBase
{
    const int LastEarlyLevel = 4;

    public override void Init(IPayer payer)
    {
        if (new ReferenceSettingsLevelHelper().CurrentSettings?.maxUnitLevel > LastEarlyLevel) base.Init(payer);
    }
}
