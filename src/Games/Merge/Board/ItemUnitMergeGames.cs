namespace Vrex;

/// <summary>
/// The unit of a cell: a closed box that falls onto the board and opens at a tap, then a ship to be dragged onto its like,
/// another cell or a lane. While it is out on a lane, its place is kept.
/// </summary>
public partial class ItemUnitMergeGames : UIBase, IUIItem, IPointerClick
{
    const float BusyOpacity = 0.3f;
    const int LevelsOfOneBadge = 10;

    const float FallTime = 1, FallHeight = 2400;

    const float RimWidth = 7;

    public Image caseImage = null!, icon0 = null!, icon1 = null!;
    public Label level = null!;
    public SceneObject levelGameObject = null!;

    /// <summary>Changes its colour every ten levels.</summary>
    public Image badge = null!;
    public Picture[] badges = [];

    public Button mainButton = null!, returnButton = null!;
    public WidgetGroup canvasGroup = null!;
    public Picture? caseUsual, caseShop, caseGold;

    /// <summary>Holds the box and the ship. As the template has it, it lies above the whole board; it gets there when one of them leaves the cell.</summary>
    public DrawingLayer caseCanvas = null!;

    /// <summary>The layer in which it lies else.</summary>
    public int caseLayer = 2;

    public int soundReturnUnit = 9, soundPutUnitToWay = 2;

    public int soundOpenCase = 5, effectOpenCase = 5;
    public int soundLandingCase = 8, effectLandingCase = 8;

    /// <summary>Where the light of a partner comes from.</summary>
    public Transform effectParent = null!;

    /// <summary>Surrounds the ship of a partner.</summary>
    public Image rim = null!;
    public int effectMergeHighlighter = 13;

    int layerAbove;
    Vector3 home;
    long currentLevel;

    static readonly Vector3 landingPlace = new(5, -2, 0);

    Transform? highlighter;

    public DataSlot DataSlot { get; protected set; } = null!;

    /// <summary>The record of the unit that is drawn.</summary>
    public string UnitId { get; protected set; } = "";
    public virtual UIItemType ItemType => UIItemType.ItemUnit;
    public Picture? Icon => DataSlot.DataUnit?.Reference is { } unit ? Resources.Load<Picture>(unit.IconSlot) : null;

    public bool HasLanded { get; private set; }

    /// <summary>Takes the drawing layer of the row, and the cell.</summary>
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

    /// <summary>Draws the unit as its cell has it now.</summary>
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

    /// <summary>Its cell has come into another row.</summary>
    public void SetDrawingLayer(int layer)
    {
        if (caseCanvas != null && caseCanvas.Level == caseLayer) caseCanvas.Level = layer;
        caseLayer = layer;
    }

    /// <summary>Sends the unit out on a lane.</summary>
    public void PutIntoWay()
    {
        DataSlot.SetState(UnitState.Busy);
        Sounds?.Play(soundPutUnitToWay);
        SendToUI(Message.PutUnitToWay);
    }

    /// <summary>Calls it home from there.</summary>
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

    /// <summary>A tap opens the box, once it has landed.</summary>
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
        // Boxes also land while a window hides the board, and must not splash on it.
        Effects?.Play(effectLandingCase, Transform.Position, Quaternion.Identity)?.SetParent(Transform);
    }

    void PrepareHighlighter()
    {
        effectParent.Object.Active = rim.Object.Active = false;
        highlighter = Effects?.Play(effectMergeHighlighter, effectParent.Position, Quaternion.Identity);
        highlighter?.SetParent(effectParent, stay: false);
        highlighter?.LocalPosition = new(0, 0, -5);
    }

    /// <summary>Shows with which units the dragged one could merge.</summary>
    void OnSetDraggable(IDraggableObject? draggable)
    {
        if (DataSlot.State != UnitState.Normal || draggable == this) return;
        var isPartner = draggable is ItemUnitMergeGames dragged && dragged.currentLevel == currentLevel;
        if (isPartner) rim.Picture = Icon?.Silhouette(RimWidth);
        effectParent.Object.Active = rim.Object.Active = isPartner;
    }
}

/// <summary>A unit whose box no tap opens.</summary>
public class ItemUnitHelicopter : ItemUnitMergeGames
{
    public override void OnPointerClick(PointerEvent pointer) { }
}
