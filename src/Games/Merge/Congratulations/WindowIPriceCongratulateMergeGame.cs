namespace Vrex;

/// <summary>Congratulates on a prize or a purchase.</summary>
public class WindowIPriceCongratulateMergeGame : WindowCongratulateMergeGame
{
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<IPrice>(0) is { } bonus) UpdateInfo(ItemPriceView.AmountOf(bonus), bonus.LargeIcon());
    }
}
