namespace Vrex;

/// <summary>Asks the player for a rating after a certain number of won stages.</summary>
public class RateUsHelperHero : RateUsHelperBase
{
    /// <summary>Number of won stages between two requests. 0 for never, -1 for after each.</summary>
    public long targetValue = 7;

    public override void Init(IPayer payer)
    {
        if (targetValue != 0 && HeroServices.GameController is { WinBattleCount: not 0 and var wins } && wins % targetValue == 0) base.Init(payer);
    }
}
