namespace Vrex;

/// <summary>Shows what the player has just got, and leads back to where that was.</summary>
public abstract class WindowCongratulateMergeGame : Window
{
    public Button btnExit = null!;
    public Label txtUpgradeDescription = null!;
    public Image imgUpgradeIcon = null!;

    /// <summary>Where the window can lead back to; from anywhere else it closes as others do.</summary>
    public Page[] canReturnToPages = [];
    public int soundOnExitClick = 12;

    Page fromPage = Page.Main;

    protected override void Init() => btnExit.Clicked.Add(OnTweenReaction);

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        fromPage = parameters.Get<Page>(1) is var page && canReturnToPages.Contains(page) ? page : Page.Main;
    }

    protected void UpdateInfo(Func<string> text, string icon)
    {
        txtUpgradeDescription.SetText(text);
        imgUpgradeIcon.Picture = Resources.Load<Picture>(icon) ?? imgUpgradeIcon.Picture;
    }

    void OnTweenReaction()
    {
        Sounds?.Play(soundOnExitClick);
        pressEffect.Run(btnExit.Transform, OnExitReaction);
    }

    void OnExitReaction()
    {
        if (fromPage == Page.Main) Close(-1);
        else SendToUI(Message.SetPage, fromPage);
    }
}

/// <summary>Congratulates on a prize or a purchase.</summary>
public class WindowIPriceCongratulateMergeGame : WindowCongratulateMergeGame
{
    /// <summary>Says what is counted, for a prize whose text is only its amount.</summary>
    public Label? txtPrizeName;

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<IPrice>(0) is not { } bonus) return;
        UpdateInfo(() => ItemPriceView.AmountOf(bonus), bonus.LargeIcon());
        txtPrizeName?.SetText(() => bonus is ReferencePrice { TextRight: "", ReferenceResource: Reference counted } ? counted.Name.Translate() : "");
    }
}

/// <summary>Shows the grade that an upgrade of the player's has reached.</summary>
public class WindowUpgradeCongratulateMergeGame : WindowCongratulateMergeGame
{
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<DataPermanentBonus>(0)?.CurrentGrade is { } grade) UpdateInfo(() => grade.Description, grade.Icon);
    }
}

static class PrizeExtensions
{
    /// <summary>The picture of a prize where there is much room for it.</summary>
    public static string LargeIcon(this IPrice prize) =>
        prize is ReferencePrice { resourceType: ReferenceType.Units } ? prize.GetIcon("slot", "hr") : prize.Icon;
}
