namespace Vrex;

/// <summary>Base of windows that show a ship that the player has just got: picture, name and earnings.</summary>
public abstract class WindowShipMergeGame : Window
{
    public Label? txtNewUnitName;
    public Image? imgNewUnitIcon;
    public Transform cntCharacterPlacer = null!;

    IUIItem? earning;

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<ReferenceUnit>(0) is { } unit) Show(unit);
    }

    protected virtual void Show(ReferenceUnit unit)
    {
        txtNewUnitName?.Text = unit.name.Translate();
        imgNewUnitIcon?.Picture = Resources.Load<Picture>(unit.GetIcon("slot", "hr")) ?? imgNewUnitIcon.Picture;
        earning?.DestroySelf();
        earning = CreateEarning("character_earning", EarningOf(unit));
    }

    /// <summary>Creates the display of the ship's earnings.</summary>
    /// <param name="caption">Key of the caption.</param>
    /// <param name="value">Gold per second.</param>
    protected abstract IUIItem? CreateEarning(string caption, float value);

    /// <summary>Returns the gold per second that a ship earns without temporary boosts, as in the shop.</summary>
    static float EarningOf(ReferenceUnit unit) =>
        unit.Settings.ValueOf(SettingName.Earning) * unit.Settings.ValueOf(SettingName.Speed);
}
