namespace Vrex.UI;

/// <summary>Shows one value of the player's unit as numbers and as a bar, with the name of his weapon.</summary>
public class PlayerParameter : UIBase, ISubscriber
{
    /// <summary>The value to show, for example the hit points.</summary>
    public SettingName setting;

    /// <summary>Label with the weapon's name.</summary>
    public Label? key;

    public Label? valueCurrent, valueMax;

    /// <summary>The bar.</summary>
    public Image? filler;

    /// <summary>Whether the value is shown in percent. Useful if the maximum differs between units and maps.</summary>
    public bool inPercent;

    public override string Description { get => Object.Name; set => Object.Name = value; }

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ParameterChanged when parameters.Get<SettingName>(0) == setting:
                Show(Math.Max(0, (int)MathF.Floor(parameters.Get<float>(0))), (int)MathF.Floor(parameters.Get<float>(1)));
                break;
            case Message.ToBattle: NameWeapon(WeaponSlot.Primary); break;
            case Message.WeaponUsed when setting == SettingName.Cage: NameWeapon(parameters.Get<WeaponSlot>(0)); break;
        }
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    void Show(int current, int most)
    {
        // Rounded up, so that the last hit point is not shown as 0.
        var shown = inPercent && most > 0 ? (int)MathF.Ceiling(100f * current / most) : current;
        valueCurrent?.SetText(() => $"{shown}".WithUnit(setting.Suffix()));
        valueMax?.Text = $"{most}";
        filler?.Amount = most > 0 ? (float)current / most : 0;
    }

    void NameWeapon(WeaponSlot slot)
    {
        if (key == null) return;
        var weapon = ShooterServices.Catalogue?.GetSelectedWeapon(slot == WeaponSlot.Primary ? ItemShopType.ItemPrimary : ItemShopType.ItemSecondary);
        key.SetText(() => weapon?.Title.Translate() ?? "Weapon");
    }
}
