namespace Vrex.CROWD;

/// <summary>Offers to try one of three heroes that the player doesn't own. Only announces the choice; a listener decides what happens.</summary>
public class WindowRentSkins : Window
{
    const int Offers = 3;

    public Transform skinsOfferPlacer = null!;

    /// <summary>Shown if the player owns all heroes.</summary>
    public SceneObject? allOwnedPlace;

    List<IUIItem> items = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.ItemClick || parameters.Get<Page>(0) != Page.SkinOffer || !IsShown) return;
        Event(Message.RentSkin, parameters.Get<DataUnitHero>(0));
        Close(-1);
    }

    public void UpdateData()
    {
        foreach (var item in items) item.DestroySelf();
        items = Heroes.PickRandomMissing(Offers).ConvertAll(hero => UIItemType.ItemSkinOffer.Create(skinsOfferPlacer, hero)!);
        allOwnedPlace?.Active = items.Count == 0;
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateData();
    }
}

/// <summary>A hero that can be tried.</summary>
public class ItemSkinOffer : ItemHero
{
    public Image skinIcon = null!;
    public Button? applySkinButton;

    public override UIItemType ItemType => UIItemType.ItemSkinOffer;

    public void OnItemClick()
    {
        if (Hero != null) SendToUI(Message.ItemClick, Hero, Page.SkinOffer);
    }

    public void Select() => OnItemClick();

    protected override void Init() => pressEffect.Wire(applySkinButton, OnItemClick);
    protected override void Draw(DataUnitHero hero) => skinIcon.Picture = hero.Reference.LoadPicture() ?? skinIcon.Picture;
}
