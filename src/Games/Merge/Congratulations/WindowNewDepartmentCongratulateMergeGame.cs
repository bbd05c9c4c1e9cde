namespace Vrex;

/// <summary>Tells of a part of the game that has just opened, for some seconds.</summary>
public class WindowNewDepartmentCongratulateMergeGame : WindowCongratulateMergeGame
{
    public int timeToHide = 3;

    /// <summary>Takes the path of a picture, the key of a text, and the seconds if they are not the usual ones.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateInfo((parameters.Get<string>(1) ?? "").Translate(), parameters.Get<string>(0) ?? "");
        Close(parameters.Int() is var seconds and > 0 ? seconds : timeToHide);
    }
}
