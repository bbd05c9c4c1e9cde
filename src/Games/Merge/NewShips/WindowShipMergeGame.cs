namespace Vrex;

/// <summary>Shows a ship that the player has just got: its picture, its name and what it earns.</summary>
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

    protected abstract IUIItem? CreateEarning(string caption, float value);

    /// <summary>Gold in a second. As on its card in the shop: what the ship earns by itself, without the boosts that come and go.</summary>
    static float EarningOf(ReferenceUnit unit) =>
        unit.Settings.ValueOf(SettingName.Earning) * unit.Settings.ValueOf(SettingName.Speed);
}
