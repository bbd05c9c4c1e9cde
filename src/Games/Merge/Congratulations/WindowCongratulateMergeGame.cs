namespace Vrex;

/// <summary>Base of windows that show what the player has just got. Closing them leads back to the page that their request named, or else to the base page.</summary>
public abstract class WindowCongratulateMergeGame : Window
{
    public Button btnExit = null!;
    public Label txtUpgradeDescription = null!;
    public Image imgUpgradeIcon = null!;

    /// <summary>Pages that the window sets directly when it returns to them. It requests all others.</summary>
    public Page[] canReturnToPages = [];

    /// <summary>Id of the sound played when the player presses the button to close.</summary>
    public int soundOnExitClick = 12;

    Page fromPage = Page.Main;

    protected override void Init() => btnExit.Clicked.Add(OnTweenReaction);

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        fromPage = parameters.Get<Page>(1) is var page && canReturnToPages.Contains(page) ? page : Page.Main;
    }

    /// <summary>Shows a text and a picture.</summary>
    /// <param name="text">Returns the text in the current language.</param>
    /// <param name="icon">Path of the picture.</param>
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

/// <summary>
/// Congratulates on a reward or a purchase. Parameters: the reward, and optionally the key of a title that says what it is for.
/// </summary>
public class WindowIPriceCongratulateMergeGame : WindowCongratulateMergeGame
{
    public Label txtTitle = null!;

    /// <summary>Name of the reward, shown if the main text is only its amount.</summary>
    public Label? txtPrizeName;

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        txtTitle.SetText(() => (parameters.Get<string>(0) ?? "prize_title").Translate());
        if (parameters.Get<IPrice>(0) is not { } bonus) return;
        UpdateInfo(bonus.Gain, bonus.LargeIcon());
        txtPrizeName?.SetText(() => bonus is ReferencePrice { TextRight: "", ReferenceResource: Reference counted } ? counted.Name.Translate() : "");
    }
}

/// <summary>Shows the new grade of a lasting upgrade.</summary>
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
    /// <summary>Returns what the player has got, as text. Of a temporary boost it tells the time left, since a boost that was already running is extended.</summary>
    public static string Gain(this IPrice prize) =>
        prize is ReferencePrice { resourceType: ReferenceType.TimeBonuses, ResourceId: var id } && ExtensionsBase.GetData<DataTimeBonus>(ReferenceType.TimeBonuses, id) is { } boost
            ? prize.TextRight.Replace("{0}", boost.Left.current.ToTime())
            : ItemPriceView.AmountOf(prize);

    /// <summary>Returns the path of a large picture of a reward.</summary>
    public static string LargeIcon(this IPrice prize) =>
        prize is ReferencePrice { resourceType: ReferenceType.Units } ? prize.GetIcon("slot", "hr") : prize.Icon;
}
