using static Vrex.Ease;
using static Vrex.ExtensionMethods;

namespace Vrex.UI.FARM;

/// <summary>
/// Card of a plant, drawn as a puzzle. While the plant is locked, the missing pieces cover its picture. Later the pieces lie behind the
/// picture, and each found one takes the colour of the next level.
/// </summary>
public class ItemPickPlant : UIBase, IUIItemRect
{
    /// <summary>Pixels between two pieces of the puzzle.</summary>
    const float Gap = 2;

    /// <summary>Scale of the puzzle's pieces on a card in the collection.</summary>
    const float CollectionTileScale = 0.7f;

    /// <summary>Seconds of each half of a found piece's flight: up, and to its place.</summary>
    const float Flight = 0.3f;

    /// <summary>Seconds in which a flying piece appears or disappears.</summary>
    const float Blink = 0.1f;

    /// <summary>Seconds in which a covering piece flies off a locked plant.</summary>
    const float Toss = 0.2f;

    /// <summary>Seconds in which a piece or the border takes the colour of the next level.</summary>
    const float Recolouring = 0.5f;

    static readonly Vector2 aboveTheCard = new(0, 250);

    /// <summary>Piece that covers the top left corner of a locked plant.</summary>
    public Transform lockTL = null!;

    /// <summary>Piece that covers the top right corner of a locked plant.</summary>
    public Transform lockTR = null!;

    /// <summary>Piece that covers the bottom left corner of a locked plant.</summary>
    public Transform lockBL = null!;

    /// <summary>Piece that covers the bottom right corner of a locked plant.</summary>
    public Transform lockBR = null!;

    /// <summary>Parent of the puzzle's pieces behind the plant.</summary>
    public Transform bgrPartsParent = null!;

    /// <summary>Parent of the lines between the puzzle's pieces.</summary>
    public Transform linesParent = null!;

    /// <summary>Badge with the extra gold from the plant's level.</summary>
    public Transform profitBonus = null!;

    /// <summary>Template of a piece of the puzzle.</summary>
    public Template partBgr = null!;

    /// <summary>Templates of a vertical and a horizontal line between pieces.</summary>
    public Template lineV = null!, lineH = null!;

    /// <summary>Background of the card, in the colour of the plant's level.</summary>
    public Image inner = null!;

    /// <summary>Border of the card, in the colour of the plant's level.</summary>
    public Image border = null!;

    /// <summary>Veil over a locked plant of which no piece was found yet.</summary>
    public Image allLocksBgr = null!;

    /// <summary>Background of the puzzle. It is hidden while the plant is locked.</summary>
    public Image partsBgr = null!;

    /// <summary>Picture of the plant.</summary>
    public Image icon = null!;

    /// <summary>The piece that flies out of an opened box.</summary>
    public Image duplicateNotifier = null!;

    /// <summary>Extra gold from the plant's level, in per cent.</summary>
    public Label profitBonusText = null!;

    /// <summary>Number of pieces found, and of those needed for the next level.</summary>
    public Label countText = null!;
    public Button button = null!;

    /// <summary>Cover of a card without a plant.</summary>
    public Transform fullLock = null!;
    public Label fullLockText = null!;

    readonly List<Transform> parts = [];
    readonly List<Image> lines = [];
    DataPlant dataPlant = null!;
    DataSlotFarm? dataSlot;
    Page page;

    public UIItemType ItemType => UIItemType.ItemPickPlant;

    Transform[] Locks => [lockTL, lockTR, lockBL, lockBR];
    static ReferencePlants Plants => DataFarm.Current.Plants.Reference;

    /// <summary>
    /// Sets up the card. Parameters: the plant and the page. To choose a plant, also the plot and the size. For an opened box, also the
    /// <see cref="FoundPart"/>.
    /// </summary>
    public void Initialize(params object?[] parameters)
    {
        dataPlant = parameters.Get<DataPlant>(0)!;
        dataSlot = parameters.Get<DataSlotFarm>(0);
        page = parameters.Get<Page>(0);
        if (page == Page.PickPlant) Transform.Size = parameters.Get<Vector2>(0);
        button.Enabled = page == Page.PickPlant && dataPlant is { Unlocked: true };
        fullLock.Object.Active = dataPlant is null;
        fullLockText.Text = "pickPlant_comingSoon".Translate();
        if (dataPlant is null) return;
        Object.Name = dataPlant.ReferenceId;
        if (parameters.Get<FoundPart>(0) is { } found) StartRoutine(Reveal(found));
        else if (page == Page.Crops) SubscribeTo(dataPlant);
        else UpdateUI();
    }

    public void UpdateUI() => Draw(dataPlant.Level, dataPlant.UnlockState);

    /// <summary>Plants this plant on the chosen plot and returns to the garden.</summary>
    public void OnClick()
    {
        SendToUI(Message.RequestPage, Page.Base);
        dataSlot!.SetPlant(dataPlant.ReferenceId, Payer!);
    }

    public void DestroySelf() => Object.Destroy();

    protected override void Init() => button.Clicked.Add(OnClick);

    void SubscribeTo(DataPlant plant)
    {
        plant.OnPartUnlocked += UpdateUI;
        plant.OnLevelUp += UpdateUI;
        UpdateUI();
    }

    /// <summary>Draws the card.</summary>
    /// <param name="level">Level of the plant.</param>
    /// <param name="found">Pieces found on that level, one bit for each.</param>
    void Draw(int level, long found)
    {
        var isLocked = level < 0;
        icon.Picture = Resources.Load<Picture>(dataPlant.Reference.icon);
        allLocksBgr.Object.Active = isLocked && found == 0;
        (inner.Color, border.Color) = (Plants.plantLevelsColors[Math.Max(0, level)], Plants.plantLevelsColorsBorder[Math.Max(0, level)]);
        partsBgr.Object.Active = linesParent.Object.Active = !isLocked;
        foreach (var (part, corner) in Locks.Index()) corner.Object.Active = isLocked && !Has(found, part);
        DrawNumbers(level, found);
        if (!isLocked) DrawParts(level, found);
    }

    void DrawNumbers(int level, long found)
    {
        countText.Text = found == 0 ? "" : $"{long.PopCount(found)}/{dataPlant.PartsAt(level)}";
        countText.Transform.Parent!.Object.Active = found != 0;
        profitBonus.Object.Active = level > 0;
        profitBonusText.SetText(() => level > 0 ? $"+{(Plants.plantLevelsProfitBonuses[level] * 100d).ToFormatNumberFarm(3).AsPercent()}" : "");
    }

    /// <summary>Draws the pieces of the puzzle. They are invisible until the first piece of the next level was found.</summary>
    void DrawParts(int level, long found)
    {
        if (parts.Count != dataPlant.PartsAt(level)) BuildParts(dataPlant.PartsAt(level));
        var opacity = found == 0 ? 0 : 1;
        partsBgr.Color = found == 0 ? Plants.plantLevelsColors[level] : Color.Black;
        for (var i = 0; i < parts.Count; i++) Tile(i).Color = Plants.plantLevelsColors[Has(found, i) ? level + 1 : level].SetAlpha(opacity);
        foreach (var line in lines) line.Color = line.Color.SetAlpha(opacity);
    }

    void BuildParts(int count)
    {
        foreach (var old in parts.Concat(lines.Select(line => line.Transform))) old.Object.Destroy();
        parts.Clear();
        lines.Clear();
        var side = (int)Math.Sqrt(count);
        var cell = (bgrPartsParent.Size.X - Gap * (side + 1)) / side;
        var scale = page == Page.Crops ? CollectionTileScale : 1;
        for (var i = 0; i < count; i++)
        {
            var place = new Vector2(GetCenteredItemPos(side, i % side, cell, Gap), GetCenteredItemPos(side, i / side, cell, Gap));
            parts.Add(Put(partBgr, bgrPartsParent, $"Bgr_{i}", place, new(cell / scale)));
            parts[i].LocalScale = new(scale, scale, 1);
        }
        for (var i = 1; i < side; i++)
        {
            var place = GetCenteredItemPos(side + 1, i, Gap, cell);
            lines.Add(Put(lineV, linesParent, $"LineV_{i}", new(place, 0), new(Gap, cell * side)).Object.Get<Image>()!);
            lines.Add(Put(lineH, linesParent, $"LineH_{i}", new(0, place), new(cell * side, Gap)).Object.Get<Image>()!);
        }
    }

    /// <summary>Shows how a found piece arrives. The card is first drawn as it was before, although the plant already has the piece.</summary>
    IEnumerator<Wait> Reveal(FoundPart found)
    {
        var plant = dataPlant;
        var marker = duplicateNotifier.Transform;
        var wasLocked = found.LevelBefore < 0;
        Draw(found.LevelBefore, found.UnlockStateBefore);
        Tween.Move(marker, aboveTheCard, Flight, OutCubic);
        Tween.Spin(marker, AnyTurn(), 2 * Flight, OutCubic);
        Tween.Fade(duplicateNotifier, 1, Blink, Linear);
        yield return Wait.Seconds(Flight);

        var target = wasLocked ? Locks[found.Part] : parts[found.Part];
        Tween.Move(marker, target.Offset, Flight, InCubic);
        yield return Wait.Seconds(Flight);

        allLocksBgr.Object.Active = false;
        if (wasLocked) ThrowOff(target);
        else if (!found.Duplicate) Tween.Tint(Tile(found.Part), Plants.plantLevelsColors[found.LevelBefore + 1], Recolouring);
        Tween.Fade(duplicateNotifier, 0, Blink, OutSine);
        SendToUI(Message.PartFound, plant, found.Duplicate);
        if (plant.Completed) Tween.Tint(border, Plants.plantLevelsColorsBorder[plant.Level], Recolouring);
        DrawNumbers(plant.Level, plant.UnlockState);
        yield return Wait.Seconds(Recolouring);

        UpdateUI();
    }

    static void ThrowOff(Transform corner)
    {
        static int Away() => GetNegative_50x50(100 + GetRandom(200));

        Tween.Spin(corner, AnyTurn(), Toss, Linear);
        Tween.Move(corner, new(Away(), Away()), Toss, OutSine);
        Tween.Fade(corner.Object.Get<Image>()!, 0, Blink, Linear).WithDelay(Blink);
    }

    Image Tile(int part) => parts[part].Object.GetBelow<Image>(evenInactive: true)!;
    static bool Has(long found, int part) => (found & 1L << part) != 0;
    static int AnyTurn() => GetNegative_50x50(360 + GetRandom(1000));

    static Transform Put(Template template, Transform parent, string name, Vector2 place, Vector2 size)
    {
        var thing = template.Create(parent).Transform;
        thing.Object.Name = name;
        thing.Offset = place;
        thing.Size = size;
        return thing;
    }
}
