namespace Vrex.UI;

/// <summary>The battle feed. Shows for some seconds who has joined, left or defeated whom.</summary>
public class PanelBattleChat : BattlePanel
{
    /// <summary>Greatest number of lines.</summary>
    public int maxItems = 4;

    /// <summary>Seconds for which a line stays.</summary>
    public float lifeTime = 6;

    /// <summary>Parent of the lines. If null, the panel itself.</summary>
    public Transform? root;

    /// <summary>The visible lines, newest first.</summary>
    readonly List<IUIItem> items = [];

    public override string Description => $"[CapturingPanel] {Object.Name}";

    public void AddNewItem(IUIItem item)
    {
        Log.Info($"{Object.Name} AddNewItem! ", this);
        items.Insert(0, item);
        if (items.Count > maxItems) Remove(items[^1]);
        After(lifeTime, () => Remove(item));
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.BattleMessageRequest) return;
        var performer = parameters.Get<string>(0) ?? "";
        var victim = parameters.Get<string>(1) ?? "";
        var action = parameters.Get<string>(2) ?? "";
        var team = parameters.Int();
        Log.Info($"Add message: {performer.SanitizeName()}; {action}", this);
        var icon = PictureOf(WeaponThatBeat(victim, 1 - team) ?? WeaponInHandOf(performer, team)) ?? parameters.Get<string>(3).LoadPicture();
        var line = UIItemType.ItemBattleChat.Create(root ?? Transform, performer, victim, action, team, icon, parameters.Get<bool>(0));
        if (line != null) AddNewItem(line);
    }

    static SceneObject? UnitOf(string nick, int team) =>
        (ActionServices.Connector as LocalConnector)?.Players.FirstOrDefault(player => player.NickName == nick && player.TeamID == team)?.Transform.Object;

    /// <summary>
    /// Returns the weapon that defeated the victim, or null if unknown. The attacker may hold another weapon by now, for
    /// example after a throw.
    /// </summary>
    static Component? WeaponThatBeat(string victim, int team) => UnitOf(victim, team)?.Get<HitPointsSystem>()?.LastHitSettings is { } values
        ? Scene.FindComponents<WeaponBehavior>(evenInactive: true).Find(weapon => weapon.SettingsContainer.GetSettings() == values)
        : null;

    static Component? WeaponInHandOf(string performer, int team) => UnitOf(performer, team)?.Get<IWeaponSwitcher>()?.CurrentWeapon as Component;

    /// <summary>Returns the weapon's picture, or null if the catalogue does not contain the weapon, as with a vehicle's gun.</summary>
    static Picture? PictureOf(Component? weapon) => weapon?.Get<IInventoryItem>() is { Id: var id }
        ? CatalogueLoader.LoadPicture(CatalogueLoader.ShopPictures, ShooterServices.Catalogue?.GetWeaponByID(id)?.Icon ?? "")
        : null;

    void Remove(IUIItem item)
    {
        if (items.Remove(item)) item.DestroySelf();
    }
}
