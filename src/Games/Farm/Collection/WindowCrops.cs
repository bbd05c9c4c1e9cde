using static Vrex.FARM.DataLootBoxesFarm;

namespace Vrex.UI;

/// <summary>The collection. Shows the loot boxes on sale, the cards of all plants, and how many plants have reached each level.</summary>
public class WindowCrops : WindowFarm
{
    /// <summary>Number of rows of cards in a wide window and in an upright one.</summary>
    const int WideRows = 3, UprightRows = 4;

    /// <summary>Vertical positions of the upper row of cards and of the headings in a wide window.</summary>
    const float TopRow = 250, HeadingHeight = 396;

    /// <summary>Distance between two level badges in a wide window, in pixels.</summary>
    const float BetweenLevels = 400;

    /// <summary>Vertical position of the boxes on sale in a wide window, in pixels.</summary>
    const float OffersHeight = -100;

    /// <summary>Pixels by which the background of a rarity reaches beyond its cards.</summary>
    const float FieldMargin = 14;

    /// <summary>Seconds for which an opened box can't be closed, so that a second click doesn't hide its content.</summary>
    const double ShortestLook = 1;

    /// <summary>Parent of the cards.</summary>
    public Transform itemsParent = null!;

    /// <summary>Parent of the level badges.</summary>
    public Transform cropsLevelsParent = null!;

    /// <summary>Parent of the boxes on sale.</summary>
    public Transform boxesPanel = null!;

    /// <summary>Width and height of a card in pixels.</summary>
    public int itemSize = 200;

    /// <summary>Gaps between cards in pixels.</summary>
    public Vector2 itemSpacing = new(20, 30);

    /// <summary>Positions of the level badges in an upright window, where a single row would be too small to read.</summary>
    public List<Vector2> uprightLevels = [];

    /// <summary>Positions of the boxes on sale in an upright window.</summary>
    public List<Vector2> uprightOffers = [];

    /// <summary>Scale of the boxes on sale in an upright window.</summary>
    public float uprightOffersScale = 1;

    /// <summary>Heading of each rarity.</summary>
    public List<Label> types = [];

    /// <summary>Background behind the cards of each rarity.</summary>
    public List<Image> typeFields = [];

    /// <summary>Covers the boxes until all plots have been planted. Until then, the boxes come after the cards.</summary>
    public Transform shopItemsBlocker = null!;

    /// <summary>The scrollable strip with boxes and cards.</summary>
    public ScrollView strip = null!;

    /// <summary>Panel with the content of an opened box.</summary>
    public Transform unlockGO = null!;

    /// <summary>Button that closes the opened box. The card of the found piece is its child.</summary>
    public Button unlockGOButton = null!;

    /// <summary>Text about the found piece.</summary>
    public Label textUnlock = null!;

    /// <summary>Number of gems given for a piece that the player already had.</summary>
    public Label textUnlockVal = null!;

    /// <summary>Picture of an opened golden box.</summary>
    public SceneObject goldenBox = null!;

    /// <summary>Picture of an opened common box.</summary>
    public SceneObject commonBox = null!;

    public Button btnClose = null!, btnInfo = null!;

    /// <summary>Button for developers, or null.</summary>
    public Button? btnCheat;

    /// <summary>Ids of the sound and the effect when a box opens.</summary>
    public int soundOpenBox = -1, effectOpenBox = -1;

    /// <summary>Cards of each rarity.</summary>
    List<Transform>[] cards = [];

    /// <summary>Number of rows in which the cards are arranged.</summary>
    int rows;

    readonly List<ItemShop> shopItems = [];
    readonly List<ItemCropsLevel> levelItems = [];

    /// <summary>Card with the content of the opened box, or null.</summary>
    IUIItem? revealed;
    double openBoxStartTime;

    ReferencePlants Plants => Farm.Plants.Reference;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            case Message.OpenBox when IsShown: Reveal(parameters.Get<DataPlant>(0)!, parameters.Get<DataLootBoxFarm>(0)!, parameters.Get<FoundPart>(0)!); break;
            case Message.PartFound: ShowFind(parameters.Get<DataPlant>(0)!, duplicate: parameters.Get<bool>(0)); break;
            case Message.SlotOpened: UpdateBlocker(); break;
        }
    }

    /// <summary>Closes the opened box, unless it was opened just now.</summary>
    public void CloseUnlockGO()
    {
        if (Clock.Time - openBoxStartTime >= ShortestLook) PutBoxAway();
    }

    /// <summary>Shows the chances of each rarity.</summary>
    public void ShowInfo() => SendToUI(Message.RequestPage, Page.LootBoxesInfo);

    /// <summary>Gives gold, gems and some pieces. For developers.</summary>
    public void Cheat()
    {
        Farm.Gems.Increment(1e7);
        Farm.Gold.Increment(1e10);
        for (var i = 0; i < 10; i++) Farm.Plants.Cards.GetAtRandom()!.UpgradeNTimes(4);
    }

    /// <summary>Updates the boxes on sale.</summary>
    public void UpdatePurchases()
    {
        string[] offers = [Farm.LootBoxes.Owned > 0 ? FreeOffer : SingleOffer, PackOffer, GoldenOffer];
        foreach (var (i, id) in offers.Index())
        {
            var entry = new ShopItemData(GetData<DataAction>(ReferenceType.Actions, id)!);
            if (i < shopItems.Count) shopItems[i].Initialize(Page.Crops, entry);
            else shopItems.Add(CreateOffer(entry, i));
        }
        shopItemsBlocker.SiblingIndex = int.MaxValue;
    }

    /// <summary>Creates the badges that show how many plants have reached each level.</summary>
    public void CreateLevels()
    {
        DestroyLevels();
        var cards = Farm.Plants.Cards;
        for (var level = 0; level < Plants.plantLevelsCount; level++)
        {
            var badge = UIItemType.ItemCropsLevel.Create<ItemCropsLevel>(cropsLevelsParent, level, $"{cards.Count(card => card.Level >= level)}/{cards.Count}")!;
            badge.Object.Name = $"Level_{level}";
            badge.Transform.Offset = new(BetweenLevels * level, 0);
            badge.Transform.Upright = new() { Offset = new(uprightLevels[level] - badge.Transform.Offset, 0) };
            badge.Object.Get<Image>()!.Color = Plants.plantLevelsColors[level];
            levelItems.Add(badge);
        }
    }

    public void DestroyLevels()
    {
        foreach (var badge in levelItems) badge.DestroySelf();
        levelItems.Clear();
    }

    protected override void Initialize()
    {
        btnClose.Clicked.Add(() =>
        {
            if (UI?.CurrentPage == Page.Crops) Close(-1);
        });
        unlockGOButton.Clicked.Add(CloseUnlockGO);
        btnInfo.Clicked.Add(ShowInfo);
        btnCheat?.Clicked.Add(Cheat);
        Farm.LootBoxes.OnChangedCollection += UpdatePurchases;
        UpdateBlocker();
        cards = [.. Enum.GetValues<PlantRarity>().Select(CreateCards)];
        for (var rarity = 0; rarity < cards.Length; rarity++) ShowRarity(rarity);
        LayOutCards();
        base.Initialize();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        strip.NormalizedPosition = Vector2.Zero;
        UpdatePurchases();
        CreateLevels();
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        DestroyLevels();
        PutBoxAway();
    }

    /// <summary>Follows the shape of the window, and handles Escape. If a box is open, Escape closes the box instead of the collection.</summary>
    protected override void OnFrame()
    {
        LayOutCards();
        if (UI?.CurrentPage != Page.Crops) return;
        if (revealed is null) base.OnFrame();
        else if (InputState.WentDown(Key.Escape)) CloseUnlockGO();
    }

    List<Transform> CreateCards(PlantRarity rarity) =>
    [
        .. Farm.Plants.Cards.Where(plant => plant.Reference.rarity == (int)rarity)
            .Select(plant => UIItemType.ItemPickPlantC.Create<IUIItemRect>(itemsParent, plant, Page.Crops)!.Rect),
    ];

    /// <summary>Arranges the cards if the window has another shape than before. Each rarity fills its own columns from top to bottom.</summary>
    void LayOutCards()
    {
        var fitting = Display.IsWide ? WideRows : UprightRows;
        if (rows == fitting) return;
        rows = fitting;
        var step = itemSpacing + new Vector2(itemSize);
        var rise = step.Y * (rows - WideRows) / 2;
        var left = 0f;
        for (var rarity = 0; rarity < cards.Length; rarity++)
        {
            foreach (var (i, card) in cards[rarity].Index())
            {
                card.AnchorMin = card.AnchorMax = card.AnchorMin with { X = 0 };
                card.Offset = new(left + itemSize / 2 + step.X * (i / rows), TopRow + rise - step.Y * (i % rows));
            }
            var width = step.X * ((cards[rarity].Count + rows - 1) / rows);
            types[rarity].Transform.Offset = new(left, HeadingHeight + rise);
            var field = typeFields[rarity].Transform;
            field.Offset = field.Offset with { X = left - FieldMargin };
            field.Size = new Vector2(width, step.Y * rows) - itemSpacing + new Vector2(2 * FieldMargin);
            left += width + 2 * itemSpacing.X;
        }
        itemsParent.Size = itemsParent.Size with { X = left };
    }

    void ShowRarity(int rarity)
    {
        var color = Plants.plantRaritiesColors[rarity];
        types[rarity].Text = $"plantRarity_{(PlantRarity)rarity}".Translate();
        types[rarity].Color = color;
        typeFields[rarity].Color = Color.Lerp(color, Color.White, 0.5f);
    }

    /// <summary>Creates the card of a box on sale.</summary>
    /// <param name="place">0 for the left of the panel, 1 for the middle, 2 for the right.</param>
    ItemShop CreateOffer(ShopItemData entry, int place)
    {
        var card = UIItemType.ItemShop.Create<ItemShop>(boxesPanel, Page.Crops, entry)!;
        var rect = card.Transform;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(place / 2f, 0.5f);
        card.Object.Name = $"Item_{place}";
        rect.Offset = new(0, OffersHeight);
        rect.Upright = new() { Offset = new(uprightOffers[place] - rect.Offset, 0), Scale = new(uprightOffersScale) };
        return card;
    }

    void UpdateBlocker()
    {
        shopItemsBlocker.Object.Active = !Farm.AllSlotsOpened;
        boxesPanel.Parent!.SiblingIndex = Farm.AllSlotsOpened ? 0 : int.MaxValue;
    }

    void Reveal(DataPlant plant, DataLootBoxFarm box, FoundPart found)
    {
        PutBoxAway();
        openBoxStartTime = Clock.Time;
        unlockGO.Object.Active = true;
        (goldenBox.Active, commonBox.Active) = (box.IsGolden, !box.IsGolden);
        textUnlock.Text = "";
        textUnlockVal.Object.Active = false;
        Sounds?.Play(soundOpenBox);
        Effects?.Play(effectOpenBox, commonBox.Transform.Position, Quaternion.Identity);
        revealed = UIItemType.ItemPickPlant.Create(unlockGOButton.Transform, plant, Page.Crops, found);
    }

    void ShowFind(DataPlant plant, bool duplicate)
    {
        var key = duplicate ? "crops_pieceDuplicate" : !plant.Completed ? "crops_pieceFound" : plant.Level > 0 ? "crops_plantLevelUp" : "crops_plantUnlocked";
        textUnlock.SetText(() => key.Translate(plant.Reference.name.Translate()));
        textUnlockVal.Text = $"+{DataLootBoxFarm.GemsForDuplicate}";
        textUnlockVal.Object.Active = duplicate;
        CreateLevels();
    }

    void PutBoxAway()
    {
        revealed?.DestroySelf();
        revealed = null;
        unlockGO.Object.Active = false;
    }
}
