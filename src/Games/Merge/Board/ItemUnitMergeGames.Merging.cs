namespace Vrex;

public partial class ItemUnitMergeGames : IDroppableObject, IDrop, IDraggableObject, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Seconds in which two merging ships swing apart. They take as long to swing back.</summary>
    const float SwingTime = 0.15f;

    /// <summary>Distance of the swing, in ship widths.</summary>
    const float SwingWidth = 0.75f;
    const float SquashTime = 0.07f;
    const float FlashTime = 0.06f;

    /// <summary>Highest ship level whose first merge never asks for a rating.</summary>
    const long LastLevelWithoutRating = 5;

    /// <summary>Seconds in which a new ship grows to its full size.</summary>
    internal const float PopTime = 0.32f;

    /// <summary>Opacity of what stays in the berth while its ship is dragged.</summary>
    const float DraggedOpacity = 0.5f;

    /// <summary>Seconds that a dropped ship takes to glide back to its berth.</summary>
    const float WayHome = 0.2f;

    /// <summary>Scale of a ship while it is dragged.</summary>
    const float SizeInHand = 1.2f;

    /// <summary>Ids of the sound and the effect when two ships merge.</summary>
    public int soundMerge = 1, effectMerge = 1;

    /// <summary>Ship levels at which the VIP product is offered, when the player first reaches them.</summary>
    public long[] levelsOffer = [10, 20, 28, 35, 40, 45];
    public string dataVipId = "quorvel.brindlemoor.purchases.vip";
    public RateUsHelperMergeGames rateUsHelper = new();

    /// <summary>Tint of the silhouette that stays in the berth while its ship is dragged.</summary>
    static readonly Color shade = new(0.11f, 0.44f, 0.71f, 0.7f);

    bool isDragged;
    Routine? gliding;

    /// <summary>Whether the merge animation is playing. Meanwhile the ship can't be dragged or merged again.</summary>
    public bool IsMerging { get; private set; }
    internal bool IsDraggedOrMerging => IsMerging || isDragged;

    static void Swing(Transform ship, float width) =>
        ship.TweenPosition(null, ship.LocalPosition + new Vector3(width * ship.Size.X, 0, 0), SwingTime, TweenMode.PingPong);

    public DraggableObjectType Type => DraggableObjectType.Unit;

    void IDrop.OnDrop(PointerEvent pointer)
    {
        if (DataSlot.State == UnitState.Normal) DragAndDrop?.DropObject(this);
    }

    /// <summary>Merges the dropped ship with this one if their levels are equal. Otherwise the two change places.</summary>
    public void OnDropObject(IDraggableObject draggable)
    {
        if (IsMerging || draggable is not ItemUnitMergeGames coming || coming == this) return;
        if (coming.DataSlot.DataUnit?.Reference is not { } unit || Object.GetAbove<ItemSlotMergeGames>() is not { } cell) return;
        if (unit.Level != DataSlot.DataUnit?.Reference?.Level) ChangePlaces(coming, cell);
        else if (DataSlot.DataUnit.CanMerge) Merge(coming, cell, unit.NextUnit!);
        else SendToUI(Message.ShowWarning, "harbour_last_ship");
    }

    void ChangePlaces(ItemUnitMergeGames coming, ItemSlotMergeGames cell)
    {
        var otherCell = coming.Object.GetAbove<ItemSlotMergeGames>();
        var (here, there) = (UnitId, coming.UnitId);
        coming.DataSlot.SetUnit(here, UnitAction.Moved);
        DataSlot.SetUnit(there, UnitAction.Moved);
        cell.Unit?.GlideFrom(InputState.Pointer);
        otherCell?.Unit?.GlideFrom(new(Transform.Position.X, Transform.Position.Y));
    }

    /// <summary>
    /// Merges two ships into the next one. Both berths and the reward change at once, before the animation. So a game that is closed
    /// meanwhile has saved either both ships or the new one.
    /// </summary>
    void Merge(ItemUnitMergeGames coming, ItemSlotMergeGames cell, ReferenceUnit next)
    {
        Log.Info($"NextUnit != null: {next.Id}");
        DataSlot.SetUnit(next.Id, UnitAction.Merged);
        coming.DataSlot.SetUnit("", UnitAction.Removed);
        cell.Unit?.StartRoutine(cell.Unit.ShowMerge(icon0.Picture, next));
        if (Payer is { } player) next.RewardOnCreate.Pay(player, null, 1);
    }

    /// <summary>Plays the merge: two ships of the previous level meet, and the new ship appears.</summary>
    IEnumerator<Wait> ShowMerge(Picture? before, ReferenceUnit unit)
    {
        var isFirst = DataSlot.DataUnit?.OwnNumber == 1;
        IsMerging = true;
        caseCanvas.Level = layerAbove;
        levelGameObject.Active = false;
        icon0.Picture = icon1.Picture = before;
        icon1.Object.Active = true;
        Swing(icon0.Transform, -SwingWidth);
        Swing(icon1.Transform, SwingWidth);
        yield return Wait.Seconds(2 * SwingTime - SquashTime - FlashTime);
        yield return Wait.Until(StartRoutine(SquashAndStretch.Play(caseCanvas.Transform, (SquashTime, 1.25f, 0.75f))));
        icon0.Picture = icon1.Picture = before?.Silhouette();
        yield return Wait.Seconds(FlashTime);
        IsMerging = false;
        UpdateInfo();
        icon1.Object.Active = false;
        PopOut();
        OnMerge(unit, isFirst);
    }

    void PopOut()
    {
        caseCanvas.Transform.LocalScale = new(0.4f);
        StartRoutine(SquashAndStretch.Play(caseCanvas.Transform, (PopTime / 2, 1.15f, 1.15f), (PopTime / 2, 1, 1)));
    }

    void OnMerge(ReferenceUnit unit, bool isFirst)
    {
        if (isFirst) Celebrate(unit);
        Effects?.Play(effectMerge, Transform.Position, Quaternion.Identity);
        Sounds?.Play(soundMerge);
        SendToUI(Message.MergeUnit, Transform, unit.Level);
    }

    void Celebrate(ReferenceUnit unit)
    {
        EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: true, priority: 5, Page.NewResearch, unit);
        if (unit.Level > LastLevelWithoutRating && Payer is { } player) rateUsHelper.Init(player);
        var vip = GetData<DataPurchase>(ReferenceType.Purchases, dataVipId);
        if (levelsOffer.Contains(unit.Level) && vip is { Count: 0 })
            EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: false, Page.VIP);
        Analytics?.SendEvent("ship_unlock", new() { ["ship_id"] = unit.Id, ["ship_rank"] = unit.Level });
    }

    /// <summary>Only a ship at its berth can be dragged. A press on a crate or on the berth of a ship at sea stays a click, even if the pointer moves.</summary>
    bool IDrag.CanDrag(Vector2 way) => DataSlot.State == UnitState.Normal && !IsMerging;

    void IBeginDrag.OnBeginDrag(PointerEvent pointer) => OnStartDragObject();
    void IDrag.OnDrag(PointerEvent pointer) { }
    void IEndDrag.OnEndDrag(PointerEvent pointer) => OnEndDrag();

    public void OnStartDragObject()
    {
        isDragged = true;
        Settle();
        SendToUI(Message.DragUnitStart);
        DragAndDrop?.StartDragObject(this);
        canvasGroup.Opacity = DraggedOpacity;
        icon0.Picture = icon0.Picture?.Silhouette();
        icon0.Color = shade;
    }

    /// <summary>Restores the normal look when the ship is dropped.</summary>
    public void OnDropObject()
    {
        canvasGroup.Opacity = 1;
        icon0.Picture = Icon;
        icon0.Color = Color.White;
    }

    public void OnEndDrag()
    {
        isDragged = false;
        SendToUI(Message.DragUnitEnd);
        if (DataSlot.State != UnitState.Normal) return;
        OnDropObject();
        DragAndDrop?.EndDragObject(this);
        GlideFrom(InputState.Pointer);
    }

    /// <summary>Lets the ship glide to its berth from a point of the window, in pixels.</summary>
    public void GlideFrom(Vector2 point)
    {
        Settle();
        gliding = StartRoutine(Glide(caseCanvas.Transform, point));
    }

    IEnumerator<Wait> Glide(Transform ship, Vector2 point)
    {
        ship.Position = new(point, 0);
        var start = ship.Offset3 - new Vector3(icon0.Transform.Area.Center * SizeInHand, 0);
        caseCanvas.Level = layerAbove;
        for (var time = 0f; time < WayHome; time += Clock.Delta)
        {
            var way = Easing.Out(time / WayHome, 3);
            ship.Offset3 = Vector3.Lerp(start, home, way);
            ship.LocalScale = Vector3.Lerp(new(SizeInHand), Vector3.One, way);
            yield return Wait.NextFrame;
        }
        Settle();
    }

    void Settle()
    {
        gliding?.Stop();
        caseCanvas.Transform.Offset3 = home;
        caseCanvas.Transform.LocalScale = Vector3.One;
        caseCanvas.Level = caseLayer;
    }
}
