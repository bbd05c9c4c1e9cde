using System.Numerics;

namespace Engine;

/// <summary>Lets a button give way under the finger: its face sinks, with all that stands on it.</summary>
public sealed class PressedLook : Component, IPointerDown, IPointerUp
{
    Image? face;
    Picture? rest;
    bool isDown;

    /// <summary>Takes the place of the image's own picture meanwhile.</summary>
    public Picture? Picture { get; set; }

    /// <summary>How far the face goes down.</summary>
    public float Sink { get; set; }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (Get<Button>() is not ({ Interactable: false } or { IsNew: true })) Show(down: true);
    }

    public void OnPointerUp(PointerEvent pointer) => Show(down: false);

    protected override void OnCreated() => face = Get<Image>();
    protected override void OnDisabled() => Show(down: false);

    void Show(bool down)
    {
        if (isDown == down) return;
        isDown = down;
        foreach (var child in Transform.Children) child.Offset += new Vector2(0, down ? -Sink : Sink);
        if (face == null) return;
        if (down) (rest, face.Picture) = (face.Picture, Picture ?? face.Picture);
        else if (face.Picture == Picture) face.Picture = rest;
    }
}
