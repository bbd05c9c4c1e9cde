namespace Vrex.CROWD;

/// <summary>Settings window, with the player's name and id. The switches save themselves; this window only updates their texts.</summary>
public class WindowSettings : Window
{
    public Toggle soundSwitcherToggle = null!, musicSwitcherToggle = null!, vibrationSwitcherToggle = null!;
    public LocalizationLabel soundSwitcherText = null!, musicSwitcherText = null!, vibrationSwitcherText = null!;
    public SceneObject? freeADSButtonRect, rateUsButton;
    public Label? userNickNameText, appVersionText, userIDText;

    public string dataUserNameStringId = "strings.login", dataUserIdRefId = "strings.playerId", rateUsId = "bools.rateUs";
    public string dataPurchaseRemoveAdsId = ProfileCrowd.RemoveAdsId, dataPurchaseOfferId = ProfileCrowd.OfferId;

    public void UpdateData()
    {
        appVersionText?.SetText(() => "c_version".Translate().WithValue(DevelopmentInfo?.Version));
        userIDText?.SetText(() => "c_id".Translate().WithValue(TextOf(dataUserIdRefId)));
        userNickNameText?.Text = TextOf(dataUserNameStringId);
        if (GetData<DataBool>(ReferenceType.Bools, rateUsId) is { } rated) rateUsButton?.Active = !rated.Value;
        freeADSButtonRect?.Active = Product(dataPurchaseRemoveAdsId) is { Count: <= 0 } && Product(dataPurchaseOfferId) is not { Count: > 0 };
    }

    public void UpdateToggleStrings()
    {
        Word(soundSwitcherText, "sound", soundSwitcherToggle);
        Word(musicSwitcherText, "music", musicSwitcherToggle);
        Word(vibrationSwitcherText, "vibration", vibrationSwitcherToggle);

        static void Word(LocalizationLabel caption, string what, Toggle toggle)
        {
            caption.key = $"caption_{what}_{(toggle.Checked ? "on" : "off")}";
            caption.Localize();
        }
    }

    protected override void Init()
    {
        foreach (var toggle in (Toggle[])[soundSwitcherToggle, musicSwitcherToggle, vibrationSwitcherToggle]) toggle.Changed.Add(UpdateToggleStrings);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateData();
        UpdateToggleStrings();
    }

    static string TextOf(string id) => GetData<DataString>(ReferenceType.Strings, id)?.Value ?? "";
    static DataPurchase? Product(string id) => GetData<DataPurchase>(ReferenceType.Purchases, id);
}
