namespace Vrex;

/// <summary>Asks players of the hero game after every so many won battles.</summary>
public class RateUsHelperHero : RateUsHelperBase
{
    /// <summary>0 for never, -1 for every one.</summary>
    public long targetValue = 7;

    public override void Init(IPayer payer)
    {
        if (targetValue != 0 && HeroServices.GameController is { WinBattleCount: not 0 and var wins } && wins % targetValue == 0) base.Init(payer);
    }
}
