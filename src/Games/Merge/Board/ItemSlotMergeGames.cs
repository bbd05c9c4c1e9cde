namespace Vrex;

/// <summary>A berth on the board and the ship in it. Without a <see cref="DataSlot"/> it advertises the extra berth that VIP brings.</summary>
public class ItemSlotMergeGames : UIBase, IUIItem, IDroppableObject, IDrop
{
    /// <summary>Last tutorial step in which ships can't be moved to an empty berth, only merged.</summary>
    const TutorialStep LastStepInPlace = TutorialStep.Merge3;

    /// <summary>Seconds that a berth takes to glide to a new position.</summary>
    const float MoveTime = 0.45f;

    /// <summary>Tells the row how much space this berth takes.</summary>
    public LayoutItem layoutElement = null!;

    /// <summary>Holds all visible parts. They are drawn for the initial size and scaled to fit other sizes.</summary>
    public Transform content = null!;

    /// <summary>Looks of a usual berth and of the advertised VIP berth.</summary>
    public SceneObject normalSlot = null!, addSlot = null!;

    /// <summary>Shown while no ship is in the berth.</summary>
    public SceneObject emptySlot = null!;
    public Transform unitRoot = null!;
    public Button button = null!;

    /// <summary>Id of the sound played when a ship is moved into the berth.</summary>
    public int soundPutUnitToSlot = 13;

    int canvasLayer = 2;
    Vector2 drawnSize;
    Routine? moving;

    public UIItemType ItemType => UIItemType.ItemSlot;

    /// <summary>Saved state of the berth, or null for the advertised VIP berth.</summary>
    public DataSlot? DataSlot { get; private set; }

    /// <summary>The ship or crate in the berth, or null if it is empty.</summary>
    public ItemUnitMergeGames? Unit { get; private set; }

    /// <summary>Sets up the berth. Parameters: width and height in pixels, the drawing layer of its row, and its <see cref="DataSlot"/> or null.</summary>
    public void Initialize(params object?[] parameters)
    {
        drawnSize = content.Size;
        Fit(new(parameters.Get<int>(0), parameters.Get<int>(1)));
        canvasLayer = parameters.Get<int>(2);
        DataSlot = parameters.Get<DataSlot>(0);
        Object.Name = $"Slot[{DataSlot?.Id ?? "+"}]";
        normalSlot.Active = DataSlot != null;
        addSlot.Active = DataSlot == null;
        if (DataSlot == null) button.Clicked.Add(OnClick);
        else DataSlot.OnChangedItem += OnChangeItem;
        OnChangeItem();
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Moves the berth to the end of a row.</summary>
    public void MoveInto(ItemSlotsRowMergeGames row, Vector2 size)
    {
        Transform.SetParent(row.Transform, stay: false);
        Fit(size);
        canvasLayer = row.CanvasLayer;
        Unit?.SetDrawingLayer(canvasLayer);
    }

    /// <summary>Lets the berth glide to its place from another point of the window, so that the player can follow it.</summary>
    public void GlideFrom(Vector3 from)
    {
        moving?.Stop();
        moving = StartRoutine(Glide(from));
    }

    /// <summary>Opens the VIP offer.</summary>
    public void OnClick() => SendToUI(Message.RequestPage, Page.VIP);

    /// <summary>Shows the ship that is now in the berth. A different ship gets a new view, since each type has its own.</summary>
    public void OnChangeItem()
    {
        if (DataSlot is not { } cell) return;
        emptySlot.Active = cell.IsEmpty;
        if (Unit?.UnitId == cell.UnitId)
        {
            Unit.UpdateInfo();
            return;
        }
        Unit?.DestroySelf();
        Unit = cell.DataUnit?.Reference?.ItemType.Create<ItemUnitMergeGames>(unitRoot, canvasLayer, cell);
    }

    void IDrop.OnDrop(PointerEvent pointer) => DragAndDrop?.DropObject(this);

    /// <summary>Moves a dropped ship into this berth if the berth is empty. Otherwise the ship in the berth handles the drop.</summary>
    public void OnDropObject(IDraggableObject draggable)
    {
        if (DataSlot is not { IsEmpty: true } cell || DataTutorial?.At <= LastStepInPlace || draggable is not ItemUnitMergeGames moved) return;
        cell.SetUnit(moved.UnitId, UnitAction.Moved);
        moved.DataSlot.SetUnit("", UnitAction.Removed);
        Sounds?.Play(soundPutUnitToSlot);
        Unit?.GlideFrom(InputState.Pointer);
    }

    IEnumerator<Wait> Glide(Vector3 from)
    {
        for (var time = 0f; time < MoveTime; time += Clock.Delta)
        {
            content.Position = Vector3.Lerp(from, Transform.Position, Easing.InOut(Easing.SineIn, time / MoveTime));
            yield return Wait.NextFrame;
        }
        content.Offset = Vector2.Zero;
    }

    void Fit(Vector2 size)
    {
        var scale = Math.Min(size.X / drawnSize.X, size.Y / drawnSize.Y);
        layoutElement.PreferredSize = size;
        content.LocalScale = new(scale);
        content.Size = size / scale;
    }
}

/// <summary>A row of berths on the board.</summary>
public class ItemSlotsRowMergeGames : UIBase, IUIItem
{
    public DrawingLayer canvas = null!;

    public UIItemType ItemType => UIItemType.ItemSlotsRow;
    public int CanvasLayer => canvas.Level;

    /// <summary>Sets up the row. Parameter: its drawing layer.</summary>
    public void Initialize(params object?[] parameters)
    {
        canvas.Level = parameters.Int();
        Object.Name = $"Row[{canvas.Level}]";
    }

    public void DestroySelf() => Object.Destroy();
}
