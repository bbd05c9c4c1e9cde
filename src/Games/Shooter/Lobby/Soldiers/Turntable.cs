namespace Vrex.UI;

/// <summary>Shows the chosen soldier in the lobby with his first weapon in hand, and a button beside the weapon.</summary>
public class Turntable : DescribedBehaviour, ISubscriber
{
    const string Hand = "WeaponContainer";

    /// <summary>Button beside the weapon, which opens the choice of weapons.</summary>
    public ButtonContext weaponButton = null!;

    /// <summary>Shows the button only on the lobby's main page.</summary>
    public ItemContextEnabler enabler = null!;

    /// <summary>Picture on the button while the soldier has no weapon.</summary>
    public Picture? noWeapon;

    ModelPoint? hand;

    static UnitsLoader? Loader => ExtensionsBase.Instance(StaticType.UnitsLoader) as UnitsLoader;

    static int FirstWeapon => ShooterServices.Stack is { StackBase: [var first, ..] } ? first.weaponId
        : ShooterServices.Player?.GetWeaponIdInSlot(WeaponSlot.Primary) ?? EntitiesContainer.Nothing;

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.HeroChase when parameters.ContainsType<int>(): Choose(parameters.Int()); break;
            case Message.SetPage:
                var isBase = parameters.Get<Page>(0) == Page.Base;
                if (isBase) Arm();
                enabler.Check(isBase && hand.IsAlive());
                break;
            // The soldier is taken along into the battle, where he gets real weapons.
            case Message.ToBattle: hand.AliveOrNull()?.Clear(); break;
        }
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    /// <summary>Mirrors the button depending on its side of the screen, so that it never hides the soldier while the camera circles.</summary>
    protected override void OnFrame() => weaponButton.Transform.LocalScale = new(weaponButton.Transform.Offset.X > Transform.Size.X / 2 ? -1 : 1, 1, 1);

    /// <summary>Shows another soldier. Does nothing until the loader has shown one, since it then loads the saved choice automatically.</summary>
    void Choose(int index)
    {
        if (Loader is not { CurrentUnit: not null } loader || loader.CurrentIndex == index) return;
        loader.Choose(index);
        Arm();
    }

    void Arm()
    {
        hand = Loader?.CurrentUnit?.FindByName(Hand)?.GetOrAdd<ModelPoint>();
        if (hand == null) return;
        var weapon = FirstWeapon is var id and not EntitiesContainer.Nothing ? ShooterServices.Catalogue?.GetWeaponByID(id) : null;
        hand.Clear();
        if (weapon != null) hand.InstantiateModel(weapon);
        var picture = weapon == null ? noWeapon : CatalogueLoader.LoadPicture(CatalogueLoader.ShopPictures, weapon.Icon);
        weaponButton.Initialize(hand.Transform, picture, ItemShopType.ItemPrimary, WeaponSlot.Primary);
        weaponButton.itemId = weapon?.ID ?? EntitiesContainer.Nothing;
    }
}
