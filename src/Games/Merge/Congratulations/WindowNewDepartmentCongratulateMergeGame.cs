namespace Vrex;

/// <summary>Tells the player for some seconds that a new feature has opened.</summary>
public class WindowNewDepartmentCongratulateMergeGame : WindowCongratulateMergeGame
{
    /// <summary>Seconds until the window closes, unless its parameters say otherwise.</summary>
    public int timeToHide = 3;

    /// <summary>
    /// Shows the feature. Parameters: path of the picture, key of the text, optional seconds until the window closes, and optionally the
    /// <see cref="DataFeature"/> to mark as seen.
    /// </summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateInfo(() => (parameters.Get<string>(1) ?? "").Translate(), parameters.Get<string>(0) ?? "");
        parameters.Get<DataFeature>(0)?.SetShow();
        Close(parameters.Int() is var seconds and > 0 ? seconds : timeToHide);
    }
}
