namespace Vrex.UI;

/// <summary>Base class of items that show a hero and update when his state changes.</summary>
public abstract class ItemHero : UIBase, IUIItem
{
    protected const long ChoiceBuzz = 60;
    const long BuyBuzz = 100;

    /// <summary>Whether the store was asked to sell this hero and hasn't delivered yet.</summary>
    bool isAwaited;

    public abstract UIItemType ItemType { get; }
    public DataUnitHero? Hero { get; private set; }

    /// <summary>Sets up the item. Parameter: the hero to show, or none.</summary>
    public void Initialize(params object?[] parameters) => UpdateItem(parameters.Get<DataUnitHero>(0));

    public void DestroySelf() => Object.Destroy();

    public void UpdateItem(DataUnitHero? hero)
    {
        Hero?.OnChangedItem -= UpdateData;
        Hero = hero;
        isAwaited = false;
        Hero?.OnChangedItem += UpdateData;
        UpdateData();
    }

    public void UpdateData()
    {
        if (Hero == null) return;
        Draw(Hero);
        if (!isAwaited || !Hero.Bought) return;
        isAwaited = false;
        Heroes.TrySetCurrent(Hero);
        Greet(Hero);
    }

    /// <summary>Shows the popup for a new hero, and then returns to the current page.</summary>
    public static void Greet(DataUnitHero hero) => SendToUI(Message.SetPage, Page.Congratulation, UI?.CurrentPage,
        new ReferenceRewardUniversal { resourceType = ReferenceType.Units, ResourceId = hero.ReferenceId, TextLeft = "label_new_hero" });

    /// <summary>Asks the store to sell this hero.</summary>
    public void OnBuyClick()
    {
        if (Hero is not { Bought: false, DataPurchase: { } product }) return;
        isAwaited = true;
        product.Buy();
        VibrationSystem?.Vibrate(BuyBuzz);
    }

    /// <summary>Selects this hero for play, if the player owns him.</summary>
    public void SelectSkin()
    {
        if (Hero?.Available(Payer) != true) return;
        VibrationSystem?.Vibrate(ChoiceBuzz);
        Heroes.Current = Hero;
    }

    protected abstract void Draw(DataUnitHero hero);

    /// <summary>Shows price and buy button, only for a hero that the store sells and the player doesn't own.</summary>
    protected static void ShowOffer(DataUnitHero hero, Button? buyButton, Label? cost)
    {
        var isForSale = !hero.Available(Payer) && hero.DataPurchase != null;
        buyButton?.Object.Active = isForSale;
        if (isForSale) cost?.SetText(() => $"{"caption_buy".Translate()}\n{hero.GetFullPrice()}");
    }
}

/// <summary>A hero's tile in a list. A tap shows the hero, and selects him if the player owns him.</summary>
public class ItemLevelSkin : ItemHero, ISubscriber
{
    /// <summary>Normal picture of the hero.</summary>
    public Image skinIcon = null!;

    /// <summary>Dark picture of the hero, shown while the player doesn't own him.</summary>
    public Image darkIcon = null!;

    /// <summary>Highlighted picture of the hero, shown when a random draw passes him.</summary>
    public Image spinSwitchImage = null!;

    /// <summary>Background while the player doesn't own the hero.</summary>
    public Image? shoreImage;

    /// <summary>Mark on the tile that was tapped last.</summary>
    public Image? selectedImage;

    public SceneObject lockedBG = null!, usedSkinCheckIcon = null!;
    public Button skinButton = null!;

    public override UIItemType ItemType => UIItemType.ItemLevelSkin;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ItemClick && parameters.Get<DataUnitHero>(0) is { } clicked) selectedImage?.Object.Active = clicked == Hero;
    }

    public void OnItemClick()
    {
        if (Hero == null) return;
        SendToUI(Message.ItemClick, Hero);
        SelectSkin();
    }

    public void Select()
    {
        VibrationSystem?.Vibrate(ChoiceBuzz);
        OnItemClick();
    }

    public void SetSpinImage(bool state) => spinSwitchImage.Object.Active = state;

    /// <summary>Subscribes to messages at once, because the list selects a tile as soon as all are created.</summary>
    protected override void Init()
    {
        pressEffect.Wire(skinButton, OnItemClick);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
    }

    protected override void Draw(DataUnitHero hero)
    {
        var isLocked = !hero.Available(Payer);
        Object.Name = hero.ReferenceId;
        skinIcon.Picture = darkIcon.Picture = spinSwitchImage.Picture = hero.Reference.LoadPicture();
        usedSkinCheckIcon.Active = hero.Current;
        lockedBG.Active = isLocked;
        darkIcon.Object.Active = isLocked && !hero.Current;
        shoreImage?.Object.Active = isLocked;
        SetSpinImage(false);
    }
}

/// <summary>Large view of a hero, with the weapons that he can find.</summary>
public class ItemUnitInfo : ItemHero
{
    public Transform[] weaponsPlacers = [];
    public Image skinIcon = null!, lockImage = null!;

    /// <summary>Shown if the hero's picture is missing.</summary>
    public Picture? defaultUnitSprite;

    public Label? nameText, weaponNamesText, buyCostText;
    public Button? buyButton;

    readonly List<ItemWeaponHero> weaponItems = [];

    public override UIItemType ItemType => UIItemType.ItemUnitInfo;

    protected override void Init() => pressEffect.Wire(buyButton, OnBuyClick);

    protected override void Draw(DataUnitHero hero)
    {
        skinIcon.Picture = hero.Reference.LoadPicture() ?? defaultUnitSprite;
        lockImage.Object.Active = !hero.Available(Payer);
        nameText?.Text = hero.Reference.Name.Translate();
        weaponNamesText?.SetText(() => string.Join(" · ", hero.Weapons.All.Select(weapon => weapon.Reference.Name.Translate())));
        ShowOffer(hero, buyButton, buyCostText);
        ItemWeaponHero.Fill(weaponItems, [.. hero.Weapons.Items.Take(weaponsPlacers.Length)], place => weaponsPlacers[place], inventoryShow: true);
    }
}

/// <summary>Buttons to select or buy a hero in the shop.</summary>
public class ItemLevelSkinInfo : ItemHero
{
    public Button playButton = null!, buyButton = null!;
    public Label? buyCostText;

    /// <summary>Text shown if there is no button to press.</summary>
    public Label? additionalCaptionText;

    public SceneObject selectedTextPlacer = null!;
    public ItemUnitInfo? unitInfo;

    public override UIItemType ItemType => UIItemType.ItemLevelSkinInfo;

    protected override void Init()
    {
        pressEffect.Wire(buyButton, OnBuyClick);
        pressEffect.Wire(playButton, SelectSkin);
    }

    protected override void Draw(DataUnitHero hero)
    {
        (playButton.Object.Active, selectedTextPlacer.Active) = (hero.Bought && !hero.Current, hero.Bought && hero.Current);
        ShowOffer(hero, buyButton, buyCostText);
        additionalCaptionText?.Object.Active = !hero.Bought && !buyButton.Object.Active;
        additionalCaptionText?.Text = (hero.Available(Payer) ? hero.Reference.Name : "heroes_win").Translate();
        unitInfo?.UpdateItem(hero);
    }
}
