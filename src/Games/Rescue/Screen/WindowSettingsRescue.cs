namespace Vrex.UI.RESQUE;

/// <summary>The settings, with the player's id and the version. They lead back to where they were opened, whatever was opened from them.</summary>
public class WindowSettingsRescue : WindowRescue
{
    public Label userIdText = null!, appVersionText = null!;

    /// <summary>Shown until the game is rated.</summary>
    public Transform rateUsButtonPlace = null!;
    public string dataUserIdRefId = "strings.playerId", rateUsIdDataId = "bools.rateUs";

    Page savedPage;

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<Page>(1) is var opener and not Page.None) savedPage = opener;
        else if (savedPage != Page.None) pageOnClose = savedPage;
        var id = GetData<DataString>(ReferenceType.Strings, dataUserIdRefId)?.Value;
        userIdText.SetText(() => $"{"c_id".Translate()}: {id}");
        appVersionText.SetText(() => $"{"c_version".Translate()}: {DevelopmentInfo?.Version}");
        rateUsButtonPlace.Object.Active = GetData<DataBool>(ReferenceType.Bools, rateUsIdDataId) is not { Value: true };
    }
}
