namespace Vrex.UI;

/// <summary>Keeps the chosen soldier on the turntable, with his first weapon in his hand and a button beside that.</summary>
public class Turntable : DescribedBehaviour, ISubscriber
{
    const string Hand = "WeaponContainer";

    public ButtonContext weaponButton = null!;
    public ItemContextEnabler enabler = null!;

    /// <summary>On the button while the hand is empty.</summary>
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
            // The soldier goes on into the battle, where he is given real weapons.
            case Message.ToBattle: hand.AliveOrNull()?.Clear(); break;
        }
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    /// <summary>The camera circles, and the button keeps to the side that does not hide the soldier.</summary>
    protected override void OnFrame() => weaponButton.Transform.LocalScale = new(weaponButton.Transform.Offset.X > Transform.Size.X / 2 ? -1 : 1, 1, 1);

    /// <summary>Until the loader shows anybody, it is about to take the stored choice by itself.</summary>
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
