namespace Vrex.UI;

/// <summary>The numbers with which an article's weapon fights, and the buttons for one that the player owns.</summary>
public class PanelWeaponDetails : UIBase
{
    public Label? title;
    public Transform? rows;
    public SceneObject? sell, putAway;

    /// <summary>Says why it can't be bought. Its parent shows only then.</summary>
    public Label? lack;

    readonly List<IUIItem> items = [];

    public void Show(IShopEntity article)
    {
        title?.SetText(() => article.Title.Translate());
        sell?.Active = article.IsOwned && article.SalePrice >= 0;
        putAway?.Active = article.State == ItemShopState.Selected;
        lack?.Transform.Parent!.Object.Active = LackFor(article) != "";
        lack?.SetText(() => LackFor(article));
        var numbers = NumbersOf(ShooterServices.Catalogue?.GetWeaponByID(article.ID)?.Settings?.List ?? []);
        items.ReplaceItems(numbers.Select((number, place) => UIItemType.ItemSetting.Create(rows, place, $"i{number.SettingName}", TextOf(number))));
    }

    static string LackFor(IShopEntity article) => article.State switch
    {
        ItemShopState.Locked => string.Format("shop_needsRank".Translate(), article.Level, $"rank_{article.Level}".Translate()),
        ItemShopState.Priced when article.Cost - ShooterServices.Player?.Credits is > 0 and var missing => string.Format("shop_needsCredits".Translate(), missing),
        _ => "",
    };

    /// <summary>Of a weapon whose shells have a life of their own, the radius of their blast says more than the range.</summary>
    static IEnumerable<Setting> NumbersOf(List<Setting> settings)
    {
        var reach = settings.Exists(setting => setting.SettingName == SettingName.LifeTime) ? SettingName.Radius : SettingName.Scope;
        SettingName[] order = [SettingName.Damage, SettingName.RPM, SettingName.Cage, SettingName.Ammunition, reach, SettingName.Cooldown];
        return order.SelectMany(name => settings.Where(setting => setting.SettingName == name && setting.Value.current > 0));
    }

    /// <summary>A setting's own text drops the fraction, and half a second matters to a reload.</summary>
    static string TextOf(Setting number) =>
        number.SettingName == SettingName.Damage ? number.Value.ToString(number.SettingName) : number.Value.max.ToDecimal("0.#");
}
