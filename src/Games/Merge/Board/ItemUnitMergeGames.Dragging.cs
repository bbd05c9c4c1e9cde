namespace Vrex;

public partial class ItemUnitMergeGames : IDraggableObject, IBeginDrag, IDrag, IEndDrag
{
    const float DraggedOpacity = 0.5f;
    const float WayHome = 0.2f;

    /// <summary>How large it is in the hand.</summary>
    const float SizeInHand = 1.2f;

    /// <summary>What stays in the cell meanwhile. Together with the opacity it is as pale as the sea's deep blue at a third.</summary>
    static readonly Color shade = new(0.11f, 0.44f, 0.71f, 0.7f);

    bool isDragged;
    Routine? gliding;

    public DraggableObjectType Type => DraggableObjectType.Unit;

    /// <summary>A press on a box or on the place of a ship that is out stays a tap, even if the finger slips.</summary>
    bool IDrag.CanDrag(Vector2 way) => DataSlot.State == UnitState.Normal && !IsMerging;

    void IBeginDrag.OnBeginDrag(PointerEvent pointer) => OnStartDragObject();
    void IDrag.OnDrag(PointerEvent pointer) { }
    void IEndDrag.OnEndDrag(PointerEvent pointer) => OnEndDrag();

    public void OnStartDragObject()
    {
        isDragged = true;
        Settle();
        ExtensionsBase.Reaction(StaticType.UI, Message.DragUnitStart);
        DragAndDrop?.StartDragObject(this);
        canvasGroup.Opacity = DraggedOpacity;
        (icon0.Picture, icon0.Color) = (icon0.Picture?.Silhouette(), shade);
    }

    /// <summary>It was dropped on something, which may now do with it what it likes.</summary>
    public void OnDropObject()
    {
        canvasGroup.Opacity = 1;
        (icon0.Picture, icon0.Color) = (Icon, Color.White);
    }

    public void OnEndDrag()
    {
        isDragged = false;
        ExtensionsBase.Reaction(StaticType.UI, Message.DragUnitEnd);
        if (DataSlot.State != UnitState.Normal) return;
        OnDropObject();
        DragAndDrop?.EndDragObject(this);
        ComeFrom(InputState.Pointer);
    }

    /// <summary>Glides to its place from a point of the window, where it was in somebody's hand.</summary>
    public void ComeFrom(Vector2 point)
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
        (caseCanvas.Transform.Offset3, caseCanvas.Transform.LocalScale, caseCanvas.Level) = (home, Vector3.One, caseLayer);
    }
}
