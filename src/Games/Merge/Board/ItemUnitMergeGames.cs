namespace Vrex;

/// <summary>
/// What a berth holds: first a crate that falls onto the board and opens at a click, then a ship. The ship can be dragged onto an equal
/// one, another berth or the sea. While it is at sea, its berth stays reserved.
/// </summary>
public partial class ItemUnitMergeGames : UIBase, IUIItem, IPointerClick
{
    /// <summary>Opacity of a ship's berth while the ship is at sea.</summary>
    const float BusyOpacity = 0.3f;

    /// <summary>Number of ship levels that share a badge colour.</summary>
    const int LevelsOfOneBadge = 10;

    /// <summary>Duration of a crate's fall in seconds, and its height in pixels.</summary>
    const float FallTime = 1, FallHeight = 2400;

    /// <summary>Width in pixels of the outline around possible merge partners.</summary>
    const float RimWidth = 7;

    /// <summary>Picture of the crate.</summary>
    public Image caseImage = null!;

    /// <summary>Picture of the ship.</summary>
    public Image icon0 = null!;

    /// <summary>Second picture of the ship, only used by the merge animation.</summary>
    public Image icon1 = null!;

    public Label level = null!;

    /// <summary>Badge with the level number. Hidden while the crate is closed.</summary>
    public SceneObject levelGameObject = null!;

    /// <summary>Background of the level number. Its colour changes every ten levels.</summary>
    public Image badge = null!;

    /// <summary>Pictures for <see cref="badge"/>, one for every ten levels.</summary>
    public Picture[] badges = [];

    /// <summary>Buttons that call the ship back from the sea.</summary>
    public Button mainButton = null!, returnButton = null!;

    /// <summary>Sets the opacity of the whole view.</summary>
    public WidgetGroup canvasGroup = null!;

    /// <summary>Picture of a usual crate.</summary>
    public Picture? caseUsual;

    /// <summary>Picture of a crate from the shop.</summary>
    public Picture? caseShop;

    /// <summary>Picture of a golden crate.</summary>
    public Picture? caseGold;

    /// <summary>Layer with the crate and the ship. The template gives it a level above the whole board, used while either is outside the berth.</summary>
    public DrawingLayer caseCanvas = null!;

    /// <summary>Drawing layer of the crate and the ship while they rest in the berth.</summary>
    public int caseLayer = 2;

    /// <summary>Ids of the sounds when the ship is called back from the sea, and when it is sent out.</summary>
    public int soundReturnUnit = 9, soundPutUnitToWay = 2;

    /// <summary>Ids of the sound and the effect when the crate opens.</summary>
    public int soundOpenCase = 5, effectOpenCase = 5;

    /// <summary>Ids of the sound and the effect when the crate lands.</summary>
    public int soundLandingCase = 8, effectLandingCase = 8;

    /// <summary>Parent of the glow around possible merge partners of a dragged ship.</summary>
    public Transform effectParent = null!;

    /// <summary>Outline around possible merge partners of a dragged ship.</summary>
    public Image rim = null!;

    /// <summary>Id of the glow around possible merge partners of a dragged ship.</summary>
    public int effectMergeHighlighter = 13;

    int layerAbove;
    Vector3 home;
    long currentLevel;

    static readonly Vector3 landingPlace = new(5, -2, 0);

    Transform? highlighter;

    /// <summary>Saved state of the berth.</summary>
    public DataSlot DataSlot { get; protected set; } = null!;

    /// <summary>Id of the ship record that is shown now.</summary>
    public string UnitId { get; protected set; } = "";
    public virtual UIItemType ItemType => UIItemType.ItemUnit;

    /// <summary>Picture of the ship, or null if the berth is empty.</summary>
    public Picture? Icon => DataSlot.DataUnit?.Reference is { } unit ? Resources.Load<Picture>(unit.IconSlot) : null;

    /// <summary>Whether the crate has landed on the board. Only then can it be opened.</summary>
    public bool HasLanded { get; private set; }

    /// <summary>Sets up the view. Parameters: the drawing layer of the row, and the berth's <see cref="DataSlot"/>.</summary>
    public virtual void Initialize(params object?[] parameters)
    {
        caseLayer = parameters.Int();
        layerAbove = caseCanvas.Level;
        home = caseCanvas.Transform.Offset3;
        DataSlot = parameters.Get<DataSlot>(0)!;
        Object.Name = "ItemUnitMergeGames";
        returnButton.Clicked.Add(OnReturnClick);
        mainButton.Clicked.Add(OnReturnClick);
        PrepareHighlighter();
        UpdateInfo();
        icon1.Object.Active = false;
        if (DragAndDrop is { } dragging) dragging.OnSetDraggable += OnSetDraggable;
    }

    public virtual void DestroySelf() => Object.Destroy();

    /// <summary>Redraws the crate or the ship after its berth has changed.</summary>
    public virtual void UpdateInfo()
    {
        if (DataSlot.DataUnit?.Reference is not { } unit) return;
        UnitId = DataSlot.UnitId;
        ShowLevel(unit.Level);
        var isBox = DataSlot.State == UnitState.Hidden;
        var isBusy = DataSlot.State == UnitState.Busy;
        caseImage.Object.Active = isBox;
        icon0.Object.Active = icon1.Object.Active = !isBox;
        caseImage.Picture = DataSlot.BoxType switch { UnitBoxType.Gold => caseGold, UnitBoxType.Shop => caseShop, _ => caseUsual };
        icon0.Picture = icon1.Picture = Icon ?? icon0.Picture;
        icon0.Color = Color.White;
        canvasGroup.Opacity = isBusy ? BusyOpacity : 1;
        returnButton.Object.Active = isBusy;
        levelGameObject.Active = !isBox && currentLevel >= 0;
        if (isBox) Fall();
        else caseCanvas.Level = caseLayer;
    }

    /// <summary>Changes the drawing layer after the berth has moved to another row.</summary>
    public void SetDrawingLayer(int layer)
    {
        if (caseCanvas != null && caseCanvas.Level == caseLayer) caseCanvas.Level = layer;
        caseLayer = layer;
    }

    /// <summary>Sends the ship out to sea.</summary>
    public void PutIntoWay()
    {
        DataSlot.SetState(UnitState.Busy);
        Sounds?.Play(soundPutUnitToWay);
        SendToUI(Message.PutUnitToWay);
    }

    /// <summary>Calls the ship back from the sea.</summary>
    public void OnReturnClick()
    {
        if (DataSlot.State != UnitState.Busy) return;
        Sounds?.Play(soundReturnUnit);
        DataSlot.SetState(UnitState.Normal);
        SendToUI(Message.ReturnUnit);
    }

    protected override void OnDestroyed()
    {
        foreach (var moved in new[] { caseCanvas.Transform, icon0.Transform, icon1.Transform, caseImage.Transform }) moved.StopAllTweens();
        if (highlighter != null) Effects?.PutIntoPool(effectMergeHighlighter, highlighter);
        if (isDragged) SendToUI(Message.DragUnitEnd);
        if (DragAndDrop is not { } dragging) return;
        dragging.OnSetDraggable -= OnSetDraggable;
        dragging.EndDragObject(this);
    }

    void ShowLevel(long shown)
    {
        if (shown == currentLevel) return;
        currentLevel = shown;
        level.Text = shown.ToString();
        badge.Picture = badges[Math.Clamp((int)shown / LevelsOfOneBadge, 0, badges.Length - 1)];
    }

    /// <summary>Opens the crate, if it has landed.</summary>
    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (!HasLanded || DataSlot.State != UnitState.Hidden) return;
        DataSlot.SetState(UnitState.Normal);
        icon1.Object.Active = false;
        PopOut();
        Sounds?.Play(soundOpenCase);
        Effects?.Play(effectOpenCase, Transform.Position, Quaternion.Identity);
        SendToUI(Message.OpenBox);
    }

    void Fall()
    {
        caseCanvas.Level = layerAbove;
        var sky = landingPlace + FallHeight * Vector3.UnitY;
        caseImage.Transform.LocalPosition = sky;
        caseImage.Transform.TweenPosition(Land, sky, landingPlace, FallTime, TweenMode.OneWay, cycles: 1, delay: 0);
    }

    void Land()
    {
        HasLanded = true;
        caseCanvas.Level = caseLayer;
        StartRoutine(SquashAndStretch.Play(caseImage.Transform, (0.06f, 1.2f, 0.8f), (0.09f, 0.95f, 1.06f), (0.09f, 1, 1)));
        SendToUI(Message.LandingBox);
        Sounds?.Play(soundLandingCase);
        // Crates also land while a window hides the board. As a child of the board, the effect stays hidden, too.
        Effects?.Play(effectLandingCase, Transform.Position, Quaternion.Identity)?.SetParent(Transform);
    }

    void PrepareHighlighter()
    {
        effectParent.Object.Active = rim.Object.Active = false;
        highlighter = Effects?.Play(effectMergeHighlighter, effectParent.Position, Quaternion.Identity);
        highlighter?.SetParent(effectParent, stay: false);
        highlighter?.LocalPosition = new(0, 0, -5);
    }

    /// <summary>Highlights this ship if the dragged one could merge with it.</summary>
    void OnSetDraggable(IDraggableObject? draggable)
    {
        if (DataSlot.State != UnitState.Normal || draggable == this) return;
        var isPartner = draggable is ItemUnitMergeGames dragged && dragged.currentLevel == currentLevel && DataSlot.DataUnit is { CanMerge: true };
        if (isPartner) rim.Picture = Icon?.Silhouette(RimWidth);
        effectParent.Object.Active = rim.Object.Active = isPartner;
    }
}

/// <summary>A reward whose crate can't be opened with a click.</summary>
public class ItemUnitHelicopter : ItemUnitMergeGames
{
    public override void OnPointerClick(PointerEvent pointer) { }
}
