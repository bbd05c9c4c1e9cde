using System.Numerics;

namespace Engine;

/// <summary>A value between two ends, shown by a handle or a bar, and set by pulling.</summary>
public sealed class Slider : Component, IPointerDown, IDrag
{
    float value;

    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public bool Interactable { get; set; } = true;
    public Signal<float> Changed { get; set; } = new();

    /// <summary>Hangs at the value's place between the left and right end.</summary>
    public Transform? Handle { get; set; }

    /// <summary>Reaches from the left end to the value's place.</summary>
    public Transform? Bar { get; set; }

    public float Value
    {
        get => Math.Clamp(value, Min, Math.Max(Min, Max));
        set
        {
            var before = Value;
            this.value = value;
            if (Value == before) return;
            Show();
            Changed.Send(Value);
        }
    }

    public void OnPointerDown(PointerEvent pointer) => Pull(pointer.Position);
    public void OnDrag(PointerEvent pointer) => Pull(pointer.Position);
    bool IDrag.CanDrag(Vector2 way) => Interactable && Math.Abs(way.X) > Math.Abs(way.Y);

    protected override void OnCreated() => Show();

    void Pull(Vector2 position)
    {
        var rectangle = Transform.Area;
        var place = Transform.FromWorld(new(position, 0)).X;
        if (Interactable) Value = Min + (place - rectangle.Min.X) / rectangle.Width * (Max - Min);
    }

    void Show()
    {
        var place = Max > Min ? (Value - Min) / (Max - Min) : 0;
        if (Bar != null) Bar.AnchorMax = Bar.AnchorMax with { X = place };
        if (Handle == null) return;
        Handle.AnchorMin = Handle.AnchorMin with { X = place };
        Handle.AnchorMax = Handle.AnchorMax with { X = place };
    }
}
