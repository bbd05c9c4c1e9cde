namespace Vrex.UI;

/// <summary>Shows the player's name, rank and credits. Updated whenever the credits change.</summary>
public class WindowAccountInfo : Window
{
    public Label? login, level, credits;

    /// <summary>Rank as a number, as the shop's locked articles show it.</summary>
    public Label? rankNumber;

    /// <summary>Progress bar towards the next rank, and picture of the present rank.</summary>
    public Image? expa, rank;

    /// <summary>Id of the saved text with the player's name.</summary>
    public string dataLoginId = "strings.login";

    DataString? dataLogin;
    DataResource? dataCredits;

    protected override void Init()
    {
        dataLogin = GetDatas<DataStrings>(ReferenceType.Strings)?.GetItem<DataString>(dataLoginId);
        dataCredits = GetDatas<DataResources>(ReferenceType.Resources)?.GetItem<DataResource>(Vrex.Profile.CreditsId);
        if (dataCredits == null) return;
        dataCredits.OnChangedItem += Refresh;
        Refresh();
    }

    void Refresh()
    {
        login?.Text = RichText.Escape(dataLogin?.Value ?? "UNKNOWN");
        credits?.SetText(() => dataCredits!.Value.ToFormatNumberSimple());
        if (RankSystem?.Current is not { } current) return;
        level?.SetText(() => current.Name.Translate());
        rankNumber?.Text = $"{current.Level}";
        rank?.Picture = current.IconSprite ?? Resources.Load<Picture>(current.Icon);
        // The last rank has no range, since no rank follows.
        expa?.Amount = current.Expa is { } way && way.max > way.min ? way.Percent : 1;
    }
}
