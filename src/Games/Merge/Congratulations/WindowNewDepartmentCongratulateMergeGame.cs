namespace Vrex;

/// <summary>Tells of a part of the game that has just opened, for some seconds.</summary>
public class WindowNewDepartmentCongratulateMergeGame : WindowCongratulateMergeGame
{
    public int timeToHide = 3;

    /// <summary>
    /// Takes the path of a picture, the key of a text, the seconds if they are not the usual ones, and the feature if it is
    /// to remember that the player knows of it.
    /// </summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateInfo(() => (parameters.Get<string>(1) ?? "").Translate(), parameters.Get<string>(0) ?? "");
        parameters.Get<DataFeature>(0)?.SetShow();
        Close(parameters.Int() is var seconds and > 0 ? seconds : timeToHide);
    }
}
