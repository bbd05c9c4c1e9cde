namespace Vrex.UI;

/// <summary>Shows the properties of a weapon in the shop, and the buttons to sell it or put it away.</summary>
public class PanelWeaponDetails : UIBase
{
    public Label? title;
    public Transform? rows;

    /// <summary>Buttons to sell the weapon and to take it out of the stack.</summary>
    public SceneObject? sell, putAway;

    /// <summary>Says why the article cannot be bought. Its parent is hidden if there is no reason.</summary>
    public Label? reasonNotForSale;

    readonly List<IUIItem> items = [];

    public void Show(IShopEntity article)
    {
        title?.SetText(() => article.Title.Translate());
        sell?.Active = article.IsOwned && article.SalePrice >= 0;
        putAway?.Active = article.State == ItemShopState.Selected;
        reasonNotForSale?.Transform.Parent!.Object.Active = LackFor(article) != "";
        reasonNotForSale?.SetText(() => LackFor(article));
        var numbers = NumbersOf(ShooterServices.Catalogue?.GetWeaponByID(article.ID)?.Settings?.List ?? []);
        items.ReplaceItems(numbers.Select(RowOf));
    }

    ItemSetting? RowOf(Setting number, int place)
    {
        var row = UIItemType.ItemSetting.Create<ItemSetting>(rows, place, $"i{number.SettingName}");
        row?.value?.SetText(() => TextOf(number));
        return row;
    }

    static string LackFor(IShopEntity article) => article.State switch
    {
        ItemShopState.Locked => "shop_needsRank".Translate(article.Level, $"rank_{article.Level}".Translate()),
        ItemShopState.Priced when article.Cost - ShooterServices.Player?.Credits is > 0 and var missing => "shop_needsCredits".Translate(missing),
        _ => "",
    };

    /// <summary>Returns the properties to list. For weapons with explosive or flying shells, the radius of the blast replaces the range.</summary>
    static IEnumerable<Setting> NumbersOf(List<Setting> settings)
    {
        var reach = settings.Exists(setting => setting.SettingName == SettingName.LifeTime) ? SettingName.Radius : SettingName.Scope;
        SettingName[] order = [SettingName.Damage, SettingName.RPM, SettingName.Cage, SettingName.Ammunition, reach, SettingName.Cooldown];
        return order.SelectMany(name => settings.Where(setting => setting.SettingName == name && setting.Value.current > 0));
    }

    /// <summary>Returns the value as text. Keeps one decimal, as half a second matters for a reload time.</summary>
    static string TextOf(Setting number) =>
        number.SettingName == SettingName.Damage ? number.Value.ToString(number.SettingName) : number.Value.max.ToDecimal("0.#");
}
