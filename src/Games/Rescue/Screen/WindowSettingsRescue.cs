namespace Vrex.UI.RESQUE;

/// <summary>Settings with the player's id and the program's version. Closing them leads back to the page from which they were opened.</summary>
public class WindowSettingsRescue : WindowRescue
{
    public Label userIdText = null!, appVersionText = null!;

    /// <summary>Place of the button for rating the game. Hidden once the game is rated.</summary>
    public Transform rateUsButtonPlace = null!;

    public string dataUserIdRefId = "strings.playerId", rateUsIdDataId = "bools.rateUs";

    /// <summary>Page from which the settings were opened.</summary>
    Page savedPage;

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<Page>(1) is var opener and not Page.None) savedPage = opener;
        else if (savedPage != Page.None) pageOnClose = savedPage;
        var id = GetData<DataString>(ReferenceType.Strings, dataUserIdRefId)?.Value;
        userIdText.SetText(() => "c_id".Translate().WithValue(id));
        appVersionText.SetText(() => "c_version".Translate().WithValue(DevelopmentInfo?.Version));
        rateUsButtonPlace.Object.Active = GetData<DataBool>(ReferenceType.Bools, rateUsIdDataId) is not { Value: true };
    }
}
