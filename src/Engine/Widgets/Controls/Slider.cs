using System.Numerics;

namespace Engine;

/// <summary>Lets the player choose a number by dragging.</summary>
public sealed class Slider : Component, IPointerDown, IDrag
{
    float value;

    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public bool Interactable { get; set; } = true;

    /// <summary>Sent with the new value when it has changed.</summary>
    public Signal<float> Changed { get; set; } = new();

    /// <summary>Object that is placed at the current value, between the left and right end of the slider; null if there is none.</summary>
    public Transform? Handle { get; set; }

    /// <summary>Object that reaches from the left end of the slider to the current value; null if there is none.</summary>
    public Transform? Bar { get; set; }

    /// <summary>The chosen number, from <see cref="Min"/> to <see cref="Max"/>.</summary>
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
