namespace Vrex;

/// <summary>Shows the grade that an upgrade of the player's has reached.</summary>
public class WindowUpgradeCongratulateMergeGame : WindowCongratulateMergeGame
{
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<DataPermanentBonus>(0)?.CurrentGrade is { } grade) UpdateInfo(grade.Description, grade.Icon);
    }
}
