namespace Vrex;

/// <summary>A cell of the board with whatever stands on it; without a cell the one that could be had as well.</summary>
public class ItemSlotMergeGames : UIBase, IUIItem, IDroppableObject, IDrop
{
    /// <summary>The last step of the tutorial in which ships only move to merge.</summary>
    const int LastStepInPlace = 14;

    const float MoveTime = 0.45f;

    public LayoutItem layoutElement = null!;

    /// <summary>All that is seen. It is drawn for cells of the size that it has at first, and scaled to fit others.</summary>
    public Transform content = null!;
    public SceneObject normalSlot = null!, addSlot = null!;

    /// <summary>What an empty cell shows.</summary>
    public SceneObject emptySlot = null!;
    public Transform unitRoot = null!;
    public Button button = null!;
    public int soundPutUnitToSlot = 13;

    int canvasLayer = 2;
    Vector2 drawnSize;
    Routine? moving;

    public UIItemType ItemType => UIItemType.ItemSlot;
    public DataSlot? DataSlot { get; private set; }
    public ItemUnitMergeGames? Unit { get; private set; }

    /// <summary>Takes the width, the height, the drawing layer of the row, and the cell, if there is one.</summary>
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

    /// <summary>Takes the next place of a row, and glides there from a point of the window, so that the eye can follow.</summary>
    public void MoveInto(ItemSlotsRowMergeGames row, Vector2 size, Vector3 from)
    {
        Transform.SetParent(row.Transform, stay: false);
        Fit(size);
        canvasLayer = row.CanvasLayer;
        Unit?.SetDrawingLayer(canvasLayer);
        moving?.Stop();
        moving = StartRoutine(Glide(from));
    }

    public void OnClick() => SendToUI(Message.RequestPage, Page.VIP);

    /// <summary>Another unit gets another item, since each kind has its own.</summary>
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

    /// <summary>Only an empty cell takes a unit; one that stands here takes it by itself.</summary>
    public void OnDropObject(IDraggableObject draggable)
    {
        if (DataSlot is not { IsEmpty: true } cell || DataTutorial?.Step <= LastStepInPlace || draggable is not ItemUnitMergeGames moved) return;
        cell.SetUnit(moved.UnitId, UnitAction.Moved);
        moved.DataSlot.SetUnit("", UnitAction.Removed);
        Sounds?.Play(soundPutUnitToSlot);
        Unit?.GlideFrom(InputState.Pointer);
    }

    protected override void OnDestroyed() => DataSlot?.OnChangedItem -= OnChangeItem;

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

/// <summary>A row of the board.</summary>
public class ItemSlotsRowMergeGames : UIBase, IUIItem
{
    public DrawingLayer canvas = null!;

    public UIItemType ItemType => UIItemType.ItemSlotsRow;
    public int CanvasLayer => canvas.Level;

    /// <summary>Takes the drawing layer.</summary>
    public void Initialize(params object?[] parameters)
    {
        canvas.Level = parameters.Int();
        Object.Name = $"Row[{canvas.Level}]";
    }

    public void DestroySelf() => Object.Destroy();
}
