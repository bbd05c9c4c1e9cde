namespace Gallery;

/// <summary>Item that can be dragged. When released, it glides back to the middle of its parent.</summary>
public sealed class DraggableItem : Component, IBeginDrag, IDrag, IEndDrag
{
    const float WayHome = 0.2f;

    public void OnBeginDrag(PointerEvent pointer)
    {
        StopRoutines();
        Object.Add<DrawingLayer>(layer => layer.Level = 1);
        Transform.LocalScale = new(1.2f);
        Transform.LocalAngles = new(0, 0, 7);
    }

    public void OnDrag(PointerEvent pointer) => Transform.Position += new Vector3(pointer.Delta, 0);

    public void OnEndDrag(PointerEvent pointer)
    {
        Get<DrawingLayer>()?.Destroy();
        Transform.LocalScale = Vector3.One;
        Transform.LocalAngles = Vector3.Zero;
        StartRoutine(GoHome());
    }

    IEnumerator<Wait> GoHome()
    {
        var start = Transform.Offset;
        for (var time = 0f; time < WayHome; time += Clock.Delta)
        {
            Transform.Offset = Vector2.Lerp(start, Vector2.Zero, Easing.Out(time / WayHome, 3));
            yield return Wait.NextFrame;
        }
        Transform.Offset = Vector2.Zero;
    }
}
